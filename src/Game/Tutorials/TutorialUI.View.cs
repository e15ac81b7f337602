using Content.Interface;
using Engine;

/// <summary>What a lesson lays over the whole game: a frame around one thing in the dark, hands and speech bubbles.</summary>
public sealed partial class TutorialUI : Component
{
    /// <summary>Above every popup, below the layers that say that the game is busy.</summary>
    const int Order = 20_000;

    readonly Image tutorialBlock = new(Colour.Clear);
    Widget dimmedPanel = null!, selectionPanel = null!;

    public Widget TutorialPanel { get; private set; } = null!;
    public TutorialDialogueUI Dialogue { get; private set; } = null!;

    public static Widget Build(out TutorialUI ui)
    {
        ui = new();
        var overlay = new Widget(At.Fill(), "Tutorial")
        {
            new Canvas { Order = Order }, ui,
            (ui.dimmedPanel = new Widget(At.Fill(), "Dimmed") { new CanvasGroup(), new Image((Colour)Lights.VeilColour, catchesTouches: false) }),
            (ui.selectionPanel = new Widget(At.Fill(), "Selection") { new CanvasGroup() }),
            (ui.TutorialPanel = new Widget(At.Fill(), "Panel") { ui.tutorialBlock }),
            TutorialDialogueUI.Build(out var dialogue),
        };
        ui.Dialogue = dialogue;
        return overlay;
    }
}
