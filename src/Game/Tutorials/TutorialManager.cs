using Engine;
using Zanth.Module;
using Zanth.Pattern;
using Zanth.Utils;

/// <summary>
/// Knows which lesson is due, leads it from step to step and remembers that it was given. A lesson that is cut off leaves nothing behind and comes
/// again.
/// </summary>
[SingletonPrefab(nameof(TutorialManager))]
public sealed partial class TutorialManager : SingletonBehaviour<TutorialManager>, IManager
{
    public required TutorialUI tutorialUI { private get; init; }

    TutorialBase? _curPlayingTutorial;
    readonly Phase checking = new();

    public override bool IsDontDestroy => true;
    public bool IsInitialized { get; private set; }
    public TutorialUI UI => tutorialUI;
    public TutorialBase? CurPlayingTutorial => _curPlayingTutorial;
    public bool IsPlaying => _curPlayingTutorial is { IsPlaying: true };

    public bool Initialize()
    {
        ManagerController.Inst.Add(this);
        InputManager.IsTutorialPlaying = () => _curPlayingTutorial is { IsPlaying: true, HoldsBackKey: true };
        return IsInitialized = true;
    }

    public void Dispose()
    {
        ManagerController.Inst.Remove(this);
        checking.End();
        ResetTutorial();
        IsInitialized = false;
    }

    // ---- which one is due ---------------------------------------------------------------------------------------------

    /// <summary>Starts what is due at the end of this frame, when everything that the frame opens is open.</summary>
    public void CheckTutorial() => Check(checking.Begin(within: Life)).RunAlone();

    public bool IsNeedPlayTutorial() => Due != eTutorialType.NONE;

    /// <summary>The player doesn't know it yet, and now is the time.</summary>
    public bool IsInCondition(eTutorialType type) => !PDManager.Data.Tutorial.HasId(type) && Script(type) is { IsDue: true };

    eTutorialType Due => PDManager.Data.Tutorial.GetUnCompletedTutorials().Find(IsInCondition);

    TutorialBase? Script(eTutorialType type) => Object.Components.OfType<TutorialBase>().FirstOrDefault(script => script.tutorialType == type);

    async Task Check(CancellationToken token)
    {
        await Wait.EndOfFrame(token);
        if (Due is var type and not eTutorialType.NONE) ReserveTutorial(type, isForce: false);
    }

    // ---- its course ---------------------------------------------------------------------------------------------------

    /// <summary>Starts a lesson, unless another one runs.</summary>
    /// <param name="isForce">Also when it was given before.</param>
    public void ReserveTutorial(eTutorialType type, bool isForce)
    {
        if (!IsPlaying && (isForce || !PDManager.Data.Tutorial.HasId(type))) CallTutorial(type);
    }

    public void CallTutorial(eTutorialType type)
    {
        ResetTutorial();
        if (Script(type) is not { } script) return;
        _curPlayingTutorial = script;
        script.Init();
        tutorialUI.Show();
        PlayNextStep();
    }

    public void PlayNextStep()
    {
        ClearStep();
        _curPlayingTutorial?.PlayNextStep();
    }

    public void CompleteTutorial(eTutorialType type)
    {
        PDManager.Data.Tutorial.CompleteTutorial(type);
        PDManager.SaveImmediately();
        ResetTutorial();
    }

    /// <summary>Ends the lesson wherever it stands. It does not count as given.</summary>
    public void ResetTutorial()
    {
        TimeSystem.Inst.SetTimeScale(eTimeScale.TUTORIAL, 1);
        if (_curPlayingTutorial is not { } ended) return;
        _curPlayingTutorial = null;
        ClearStep();
        ended.Clear();
        tutorialUI.Hide();
    }

    /// <summary>Whatever a lesson has got stuck at, it must not keep the player.</summary>
    protected override void OnLateUpdate()
    {
        if (IsPlaying && (!_curPlayingTutorial!.IsPossible || tutorialUI.IsTargetLost)) ResetTutorial();
    }
}
