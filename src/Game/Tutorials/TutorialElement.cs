using Engine;

/// <summary>Marks a button that a lesson explains. While the lesson waits for it, a tap on it also leads on.</summary>
public sealed class TutorialElement(eTutorialType type, int order) : Component
{
    readonly List<(eTutorialType Type, int Order)> listStepBundle = [(type, order)];

    public UIRect Rect => (UIRect)Transform;

    /// <summary>What belongs to the button and sticks out of it, on each side.</summary>
    public Borders Hanging { get; init; }

    public bool HasType(eTutorialType lesson, int step) => listStepBundle.Contains((lesson, step));

    /// <summary>Another step explains the button, too.</summary>
    public void AddData(eTutorialType lesson, int step) => listStepBundle.AddUnique((lesson, step));

    public void RemoveDataAll() => listStepBundle.Clear();

    public void Activate() => Get<Button>()?.Clicked.Add(Manager.PlayNextStep);
    public void DeActivate() => Get<Button>()?.Clicked.Remove(Manager.PlayNextStep);

    static TutorialManager Manager => TutorialManager.Inst;

    protected override void OnEnable() => Manager?.RegisterTutorialElement(this);

    protected override void OnDisable()
    {
        if (!TutorialManager.IsInstantiated) return;
        DeActivate();
        Manager.UnRegisterTutorialElement(this);
    }
}
