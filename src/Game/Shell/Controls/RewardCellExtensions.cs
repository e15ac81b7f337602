using Content.Interface;
using Engine;

/// <summary>How rewards are shown in their cells, wherever that is.</summary>
public static class RewardCellExtensions
{
    /// <param name="clicked">What a tap on the cell does; an earlier one is forgotten.</param>
    public static void SetData(this RewardCell cell, RewardData reward, Action? clicked = null)
    {
        cell.Show(reward.Spec is { } item ? ItemLook.Of(item).Icon : "", AmountText(reward));
        cell.Get<Button>()?.Clicked.RemoveAll();
        if (clicked == null) return;
        cell.Picture.CatchesTouches = true;
        if (cell.Get<Button>() is { } button) button.Clicked.Add(clicked);
        else cell.Add(new UCButton(clicked));
    }

    /// <summary>A time for boosts, a plain number for gold, "x3" for several of a thing, and nothing for one.</summary>
    public static string AmountText(RewardData reward) => reward.Spec switch
    {
        { MainType: eItemMainType.BUFF_INF or eItemMainType.BUFF_MULT } boost => (boost.arg_a * reward.Amount).ToLeftTimeStringForItem(),
        { Type: eItem.GOLD } => $"{reward.Amount}",
        _ => reward.Amount > 1 ? $"x{reward.Amount}" : "",
    };
}
