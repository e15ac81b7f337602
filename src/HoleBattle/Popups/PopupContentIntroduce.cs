using Engine;

namespace Dunnick.HoleBattle;

/// <summary>Introduces something new, page by page.</summary>
sealed partial class PopupContentIntroduce : PopupBase
{
    public enum eType
    {
        NAVIGATION = 0,
        SMALLIZE = 1,
        STOPWATCH = 2,
        FEVER = 3,
        BOMB = 4,
        TNT = 5,
        SPEEDUP = 6,
    }

    /// <summary>Each page is to be looked at before the player can leave it.</summary>
    const float CONFIRM_BUTTON_SHOW_DELAY_TIME = 1;

    eType _type;
    int _step;

    List<SceneObject> Pages => typeInfos.Find(info => info.type == _type)!.gos;
    bool IsLastPage => _step >= Pages.Count - 1;

    /// <summary>Shows a content from its first page on, and ends when the player has read all of it.</summary>
    public static async Task Introduce(eType type, CancellationToken life)
    {
        if (await PopupManager.Show<PopupContentIntroduce>() is { } popup) popup.SetType(type);
        await PopupManager.Closed(ePopupType.CONTENT_INTRODUCE, life);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        btnConfirm.ClickEvent.Add(NextStep);
    }

    public override void Show()
    {
        _step = 0;
        base.Show();
        SoundManager.PlaySFX("sfx_show_tutorial");
    }

    public void SetType(eType type)
    {
        _type = type;
        UpdateView();
    }

    void UpdateView()
    {
        txtTitle.Text = $"ContentIntroduce_{_type}".Localize();
        foreach (var info in typeInfos)
            for (int i = 0; i < info.gos.Count; i++) info.gos[i].Active = info.type == _type && i == _step;
        foreach (var text in txtRewardCount) text.Text = $"X{FirstGift}";
        btnConfirm.SetValueText((IsLastPage ? "PopupContentIntroduce_Btn_Continue" : "PopupContentIntroduce_Btn_Next").Localize());
        btnConfirm.SetState(isEnable: false);
        Tweens.StopAll(btnConfirm);
        new Tween(btnConfirm, CONFIRM_BUTTON_SHOW_DELAY_TIME, null, null).Real().Then(() => btnConfirm.SetState(isEnable: true));
    }

    /// <summary>How many every new player has been given.</summary>
    uint FirstGift => BoosterOf(_type) is { } booster ? Facade.Spec.ServerItem.Get(booster)!.InitCount[0] : 0;

    static eItem? BoosterOf(eType type) => type switch
    {
        eType.NAVIGATION => eItem.ITEM_NAVIGATION,
        eType.SMALLIZE => eItem.ITEM_SMALLIZE,
        eType.STOPWATCH => eItem.ITEM_STOPWATCH,
        eType.SPEEDUP => eItem.ITEM_SPEEDUP,
        _ => null,
    };

    void NextStep()
    {
        if (IsLastPage)
        {
            Hide();
            return;
        }
        _step++;
        UpdateView();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Tweens.StopAll(btnConfirm);
    }
}
