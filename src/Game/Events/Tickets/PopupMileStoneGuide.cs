using Content.Interface;
using Engine;

/// <summary>The ticket hunt in three pictures, with the tickets of the season.</summary>
public sealed class PopupMileStoneGuide : PopupBase
{
    /// <summary>For each picture the four kinds of tickets.</summary>
    readonly List<Widget[]> goTickets = [];

    [PopupTemplate(ePopupType.MILESTONE_GUIDE)]
    static SceneObject Make()
    {
        var guide = new PopupMileStoneGuide();
        return GuideWindow.Of(guide, Tone.Pink, "Milestone_Title", guide.Picture, "Milestone_Guide");
    }

    public override void Show()
    {
        base.Show();
        goTickets.ForEach(TicketArt.ShowOnly);
    }

    Widget Picture(int step)
    {
        var picture = new Widget(At.Fill(), "Kinds");
        Widget[] kinds = [.. TicketArt.Names.Select(ticket => new Drawn($"Guide_{ticket}_{step}", At.Fill()))];
        foreach (var kind in kinds) picture.Add(kind);
        goTickets.Add(kinds);
        return picture;
    }
}
