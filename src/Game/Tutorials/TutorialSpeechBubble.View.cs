using Content.Interface;
using Dunnick.InGame.UI;
using Engine;

/// <summary>What a lesson says to the player: a bubble whose tip points at something, perhaps with the rabbit and a button to go on.</summary>
public sealed partial class TutorialSpeechBubble : Component
{
    readonly Dictionary<eTutorialArrowType, Widget> arrowInfos = new()
    {
        [eTutorialArrowType.LEFT] = SpeechBubble.TipOn("Left"), [eTutorialArrowType.RIGHT] = SpeechBubble.TipOn("Right"),
        [eTutorialArrowType.UP] = SpeechBubble.TipOn("Up"), [eTutorialArrowType.DOWN] = SpeechBubble.TipOn("Down"),
    };

    Label txtDesc = null!;
    Widget? goRabbit;
    Widget goBtnContinue = null!;

    [Template("UI/Tutorial_SpeechBubble"), Template("UI/Tutorial_SpeechBubble_Small_02")]
    static SceneObject Plain() => Build(hasRabbit: false);

    [Template("UI/Tutorial_SpeechBubble_Dialogue"), Template("UI/Tutorial_SpeechBubble_Dialogue_Tight")]
    static SceneObject Dialogue() => Build(hasRabbit: true);

    static Widget Build(bool hasRabbit)
    {
        var look = new SpeechBubble("", At.Centre(0, 0), hasGuide: hasRabbit);
        var bubble = new TutorialSpeechBubble { txtDesc = look.Text, goRabbit = look.Guide };
        foreach (var arrow in bubble.arrowInfos.Values) look.Add(arrow);
        look.Add(bubble.goBtnContinue = TutorialView.Continue(bubble.OnClickNext));
        return look.With(bubble);
    }
}
