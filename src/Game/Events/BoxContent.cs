using Engine;

/// <summary>A tap on a box tells what is in it.</summary>
static class BoxContent
{
    /// <summary>What a tap on the box does: nothing, if all there is can be seen anyway.</summary>
    public static Action? Opener(RewardBundle content, UIRect box) => content.rewards.Count < 2 ? null : () => Open(content, box).RunAlone();

    static async Task Open(RewardBundle content, UIRect box)
    {
        if (await PopupManager.Show<PopupBoxContentTooltip>() is { } tip) tip.SetData(content, box);
    }
}
