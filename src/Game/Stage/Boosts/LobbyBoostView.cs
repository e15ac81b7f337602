using Engine;
using Zanth.Module;

public sealed partial class LobbyBoostView
{
    List<eItem> _boostList = [];

    /// <summary>What endless time has ticked, and not the player.</summary>
    readonly HashSet<eItem> _given = [];

    (PreBooster Booster, BoosterCell Cell)[] Boosters => [(PreBooster.TimeUp, timeUp), (PreBooster.SizeUp, sizeUp)];

    /// <summary>Shows which boosters are chosen. The list is kept, and kept to what the player can take along.</summary>
    public void SetData(List<eItem> boostList)
    {
        _boostList = boostList;
        UpdateView();
    }

    public BoosterCell CellOf(PreBooster booster) => booster == PreBooster.TimeUp ? timeUp : sizeUp;

    /// <summary>Ticks a booster, or takes the tick away. Whoever has none is offered some.</summary>
    public void Toggle(PreBooster booster)
    {
        if (booster.IsLocked) return;
        if (booster is { Amount: 0, IsEndless: false }) Offer(booster).RunAlone();
        else if (!_boostList.Remove(booster.Item))
        {
            _boostList.Add(booster.Item);
            SoundManager.PlaySFX("sfx_select_booster");
            CellOf(booster).goActive.Transform.Hop();
        }
        UpdateView();
    }

    protected override void OnEnable()
    {
        foreach (var (booster, _) in Boosters) ItemSystem.AddListener(booster.Item, UpdateView, Life);
        TimeContentManager.Inst.OnTimeBoostChanged.Add(UpdateView, Life);
        TimeSystem.Inst.OnQuarterSecond.Add(UpdateTimer, Life);
    }

    /// <summary>Endless time may be over when the list is shown again.</summary>
    protected override void OnDisable() => TakeBackGiven();

    void UpdateView()
    {
        TakeBackGiven();
        foreach (var (booster, cell) in Boosters)
        {
            if (booster is { Amount: 0, IsFree: false }) _boostList.Remove(booster.Item);
            if (booster.IsGiven && !_boostList.Contains(booster.Item))
            {
                _boostList.Add(booster.Item);
                _given.Add(booster.Item);
            }
            cell.Show((int)booster.Amount, _boostList.Contains(booster.Item), booster.IsFree, booster.IsGiven, booster.IsLocked ? booster.UnlockStage : 0);
        }
        UpdateTimer();
    }

    /// <summary>A tick that outlived the endless time would cost the player one of his own.</summary>
    void TakeBackGiven()
    {
        _boostList.RemoveAll(_given.Contains);
        _given.Clear();
    }

    void UpdateTimer()
    {
        foreach (var (booster, cell) in Boosters)
            cell.txtInfiniteTime.Text = PDManager.Data.Periodic.GetData((int)booster.Endless, ePeriodicKey.TIMEBOOST)?.LeftTimeMMSSString ?? "";
    }

    static async Task Offer(PreBooster booster)
    {
        if (await PopupManager.Show(ePopupType.LOBBY_BOOSTER_BUY) is IBoosterOffer offer) offer.SetData(booster.Offer);
    }
}
