using Content.Interface;
using Engine;

public sealed partial class PopupShopReward
{
    const float CellSize = 250, GrowSeconds = .3f, Step = .07f;

    RewardBundle _rewardBundle = new(true);
    readonly List<RewardCell> _listCell = [];

    protected override void OnCreate()
    {
        base.OnCreate();
        trTouchPanel.Get<Button>()!.Clicked.Add(Hide);
    }

    public void SetData(RewardBundle rewardBundle)
    {
        _rewardBundle = rewardBundle;
        foreach (var cell in _listCell) cell.Destroy();
        _listCell.Clear();
        foreach (var reward in rewardBundle.rewards)
        {
            var cell = new RewardCell(At.Group(CellSize, CellSize));
            cell.SetData(reward);
            cell.Transform.LocalScale = default;
            trCellRoot.Add(cell);
            _listCell.Add(cell);
        }
        Layout.Rebuild(rtAllCellRoot.Rect);
        Animate(_listCell.ToArray()).RunAlone();
    }

    /// <summary>The rewards fly to their places.</summary>
    public override void Hide()
    {
        base.Hide();
        ItemSystem.ShowLobbyDropReward(_rewardBundle, isChangeTab: true).RunAlone();
    }

    /// <summary>One after the other grows in. Only then the player can go on.</summary>
    async Task Animate(RewardCell[] cells)
    {
        trTouchPanel.Active = false;
        foreach (var cell in cells)
        {
            _ = cell.Transform.ScaleTo(1, GrowSeconds).Ease(Ease.OutBack).Real();
            SoundManager.PlaySFX("sfx_popup_attendance_slot");
            await Wait.RealSeconds(Step, Life);
        }
        trTouchPanel.Active = true;
    }
}
