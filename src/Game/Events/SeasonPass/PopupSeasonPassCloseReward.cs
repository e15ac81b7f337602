using Content.Interface;
using Engine;

public sealed partial class PopupSeasonPassCloseReward
{
    const float CellSize = 180, PopIn = .3f, Step = .07f;

    readonly List<RewardCell> _listCell = [];

    public void SetData(RewardBundle bundle)
    {
        while (_listCell.Count < bundle.rewards.Count)
        {
            var cell = new RewardCell(At.Group(CellSize, CellSize));
            _listCell.Add(cell);
            trCellRoot.Add(cell);
        }
        foreach (var (i, cell) in _listCell.Index())
        {
            cell.Active = i < bundle.rewards.Count;
            if (cell.Active) cell.SetData(bundle.rewards[i]);
        }
        rtAllCellRoot.Rect.ForceLayoutRebuildChild();
        Reveal().RunAlone();
    }

    /// <summary>One cell after the other pops up; then a tap goes on.</summary>
    async Task Reveal()
    {
        trTouchPanel.Active = false;
        foreach (var cell in _listCell)
        {
            cell.Transform.Stop();
            cell.Transform.LocalScale = default;
        }
        foreach (var cell in _listCell.Where(cell => cell.Active))
        {
            if (trTouchPanel.Active) return; // somebody is in a hurry
            _ = cell.Transform.ScaleTo(1, PopIn).Ease(Ease.OutBack).Real();
            SoundManager.PlaySFX("sfx_popup_attendance_slot");
            await Wait.RealSeconds(Step, Life);
        }
        trTouchPanel.Active = true;
    }

    /// <summary>For whoever taps before everything is there.</summary>
    void RevealAll()
    {
        foreach (var cell in _listCell)
        {
            cell.Transform.Stop();
            cell.Transform.LocalScale = new(1);
        }
        trTouchPanel.Active = true;
    }
}
