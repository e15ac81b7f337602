using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>A lesson at the very stage that brings something new. It never holds the battle up: the player steers on under the hints.</summary>
abstract class HoleLesson(eTutorialType type, int stage) : TutorialBase
{
    /// <summary>Over the battle's interface, but below every window.</summary>
    const int Order = 5;

    int usualOrder;

    protected HoleLesson(eTutorialType type, eOption stage) : this(type, (int)SpecCall.Option(stage)) { }

    public sealed override eTutorialType tutorialType => type;
    public sealed override bool HoldsBackKey => false;
    public override bool IsDue => Facade.IsGameStart && Facade.stage == stage && InGameManager.Battle is { Flow: eBattleFlow.BATTLE };

    /// <summary>Who goes on after a loss also goes on learning.</summary>
    public sealed override bool IsPossible => InGameManager.Battle != null;

    protected static BattleControllerBase Battle => InGameManager.Battle!;

    static Canvas Layer => Manager.UI.Get<Canvas>()!;

    public override void Init()
    {
        base.Init();
        (usualOrder, Layer.Order) = (Layer.Order, Order);
    }

    public override void Clear()
    {
        base.Clear();
        Layer.Order = usualOrder;
    }

    /// <summary>A part of the battle's interface that is explained. Without it there is nothing to learn.</summary>
    protected static T Part<T>() where T : Component =>
        InGameUI.Inst.GetSpawnedUI<T>() ?? throw new InvalidOperationException($"This battle has no {typeof(T).Name}.");

    protected static async Task LetPlay(CancellationToken lesson)
    {
        await Wait.EndOfFrame(lesson);
        Manager.UI.SetTutorialPanelBlock(false);
    }

    /// <summary>A small bubble that goes along with the hole, below its ring and above the stick.</summary>
    protected static void SayBesideHole(string textKey) =>
        Say(textKey, ePoolUi.Tutorial_SpeechBubble_Small_02, new(410, 210), Battle.Hole.Transform, eTutorialArrowType.NONE, new(-320, -270));

    protected static TutorialSpeechBubble Say(
        string textKey, ePoolUi kind, Vector2 size, Transform about, eTutorialArrowType arrow, Vector2 offset, float arrowOffset = 0)
    {
        var bubble = Manager.SpawnSpeechBubble(kind, size);
        bubble.Follow(about, arrow, offset, arrowOffset);
        bubble.SetText(textKey.Localize());
        bubble.MakeWayWhile(static () => InGameUI.Inst.Joystick.InputEnable);
        return bubble;
    }
}
