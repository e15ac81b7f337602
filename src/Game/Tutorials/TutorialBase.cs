using Engine;
using Zanth.Module;

/// <summary>A step of a lesson. It may end by itself or wait for the player; it ends at once when the lesson does: its waits take the token.</summary>
public delegate Task TutorialStep(CancellationToken lesson);

/// <summary>
/// One lesson about something that the player has just been given. It sits beside its <see cref="TutorialManager"/>, which leads it from step to
/// step and may end it at any moment.
/// </summary>
public abstract class TutorialBase : Component
{
    int step = -1;
    readonly Phase lesson = new();

    public abstract eTutorialType tutorialType { get; }

    /// <summary>The thing is new, and the player looks at the place where it is shown.</summary>
    public abstract bool IsDue { get; }

    /// <summary>Asked all the while: when it has become pointless, the lesson ends.</summary>
    public virtual bool IsPossible => IsDue;

    /// <summary>Nothing may be closed while it plays.</summary>
    public virtual bool HoldsBackKey => true;

    public bool IsPlaying { get; private set; }

    /// <summary>The last one is <see cref="FlowEnd"/>.</summary>
    protected abstract TutorialStep[] listFlow { get; }

    protected static TutorialManager Manager => TutorialManager.Inst;

    /// <summary>The player is at the very stage that brings something, and not playing it.</summary>
    protected static bool IsInLobbyAt(eOption unlock) => !Facade.IsGameStart && Facade.stage == (int)SpecCall.Option(unlock);

    public virtual void Init()
    {
        step = -1;
        IsPlaying = true;
    }

    public virtual void Clear()
    {
        lesson.Begin();
        IsPlaying = false;
        step = -1;
        SetTimeScaleOrigin();
    }

    public void PlayNextStep()
    {
        if (++step < listFlow.Length) Play(listFlow[step], lesson.Token).RunAlone();
        else Log.Error($"PlayNextStep:: step is overflowed. step number: {step}");
    }

    /// <summary>The game stands still until <see cref="SetTimeScaleOrigin"/>, or until the lesson ends.</summary>
    protected static void SetTimeScaleZero() => TimeSystem.Inst.SetTimeScale(eTimeScale.TUTORIAL, 0);

    protected static void SetTimeScaleOrigin() => TimeSystem.Inst.SetTimeScale(eTimeScale.TUTORIAL, 1);

    /// <summary>The player has learnt it.</summary>
    protected Task FlowEnd(CancellationToken lesson)
    {
        Manager.CompleteTutorial(tutorialType);
        return Task.CompletedTask;
    }

    /// <summary>A step that fails ends the lesson: nobody must be left before a screen that waits for nothing.</summary>
    async Task Play(TutorialStep flow, CancellationToken lesson)
    {
        try { await flow(lesson); }
        catch (Exception error) when (!lesson.IsCancellationRequested)
        {
            if (error is not OperationCanceledException) Log.Exception(error, this);
            Manager.ResetTutorial();
        }
    }
}
