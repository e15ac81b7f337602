using System.Numerics;
using Engine;

// What a step shows, and what goes with it.
public sealed partial class TutorialManager
{
    readonly List<TutorialElement> _tutorialElements = [];
    readonly List<Transform> _fxs = [], _uiFxs = [];
    readonly List<TutorialSpeechBubble> _speechBubbles = [];

    public void RegisterTutorialElement(TutorialElement element) => _tutorialElements.AddUnique(element);
    public void UnRegisterTutorialElement(TutorialElement element) => _tutorialElements.Remove(element);

    /// <summary>Frames a target of this lesson and step. A tap on it does its own work and leads on.</summary>
    /// <param name="padding">How much larger than the target the frame is.</param>
    public TutorialElement ActivateTutorialElement(eTutorialType type, int order, float padding = 30)
    {
        DeActivateTutorialElementAll();
        var target = _tutorialElements.Find(element => element.HasType(type, order))
            ?? throw new InvalidOperationException($"Nothing in sight is a target for step {order} of the lesson {type}.");
        tutorialUI.EnableSelectionDimmed(target.Rect, TutorialUI.eTouch.OFF, padding, padding, target.Hanging);
        target.Activate();
        return target;
    }

    public void DeActivateTutorialElementAll()
    {
        foreach (var element in _tutorialElements) element.DeActivate();
    }

    public Transform? SpawnFx(eFx fx, Vector3 position) => Keep(_fxs, FxManager.Spawn(fx, position));

    public Transform? SpawnUIFx(ePoolUi kind)
    {
        var spawned = Keep(_uiFxs, UIFxManager.Spawn(kind));
        spawned?.SetParent(tutorialUI.TutorialPanel.Transform, keepWorldPose: false);
        return spawned;
    }

    /// <summary>A hand taps on something, from the given side of it.</summary>
    public void SpawnPointer(UIRect target, eTutorialPointerDirection side) =>
        SpawnUIFx(ePoolUi.Tutorial_Pointer)?.Object.Get<TutorialPointer>()!.Activate(target, side);

    public TutorialSpeechBubble SpawnSpeechBubble(ePoolUi kind, Vector2 size)
    {
        var spawned = UIFxManager.Spawn(kind) as UIRect ?? throw new InvalidOperationException($"There is no speech bubble {kind}.");
        spawned.SetParent(tutorialUI.TutorialPanel.Transform, keepWorldPose: false);
        spawned.Size = size;
        var bubble = spawned.Object.Get<TutorialSpeechBubble>()!;
        _speechBubbles.Add(bubble);
        return bubble;
    }

    /// <summary>Takes away all that the step has laid over the screen.</summary>
    public void ClearStep()
    {
        DeActivateTutorialElementAll();
        _fxs.ForEach(fx => FxManager.Despawn(fx));
        _uiFxs.ForEach(fx => UIFxManager.Despawn(fx));
        _speechBubbles.ForEach(bubble => bubble.Dismiss());
        _fxs.Clear();
        _uiFxs.Clear();
        _speechBubbles.Clear();
        tutorialUI.DisableSelectionDimmed();
        tutorialUI.Dialogue.Hide();
    }

    static Transform? Keep(List<Transform> list, Transform? spawned)
    {
        if (spawned != null) list.Add(spawned);
        return spawned;
    }
}
