using Content.Interface;
using Engine;

/// <summary>A tap on a box tells what is in it.</summary>
static class BoxContent
{
    /// <summary>What a cell does when it is tapped: nothing, if all there is can be seen anyway.</summary>
    public static Action? Opener(RewardBundle content, RewardCell cell) => content.rewards.Count < 2 ? null : () => Open(content, cell).RunAlone();

    static async Task Open(RewardBundle content, RewardCell cell)
    {
        if (await PopupManager.Show(ePopupType.BOXCONTENTTOOLTIP) is PopupBoxContentTooltip tip) tip.SetData(content, cell.Rect);
    }
}
