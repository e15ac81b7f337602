using Engine;
using Zanth.Pattern;
using Zanth.Utils;

/// <summary>
/// What happens when the player comes back: first it is found out what there is to show, then one thing follows the other. Starting a stage ends
/// it at once.
/// </summary>
[NoneSingletonPrefab]
public sealed partial class LobbySequenceManager : SingletonBehaviour<LobbySequenceManager>
{
    const int FirstStageWithLobby = 3;

    readonly Phase visit = new();

    public override bool IsDontDestroy => false;

    /// <summary>Whoever wants the lobby out of the way waits for this.</summary>
    public bool IsLobbySequencePlaying { get; private set; }

    /// <summary>The game has just been started. Then the player is spared news.</summary>
    public bool IsFirstSequencePlaying { get; private set; } = true;

    /// <summary>Windows will open by themselves, or it is not known yet whether they will: a level that starts now would meet them.</summary>
    public bool AreWindowsDue { get; private set; }

    /// <summary>The lobby comes into view. What it has to show begins later.</summary>
    public void Arrive() => AreWindowsDue = true;

    public void PlayLobbySequence()
    {
        Play(visit.Begin(within: Life)).RunAlone();
        Watch(visit.Token).RunAlone();
    }

    /// <summary>A restart closes all windows: what would have followed them must not open any more.</summary>
    protected override void OnStart() => UniversalSceneHandler.Restarting.Add(visit.End, Life);

    protected override void OnUpdate()
    {
        if (Facade.IsGameStart) visit.End();
    }

    async Task Play(CancellationToken visit)
    {
        IsLobbySequencePlaying = true;
        try
        {
            await Wait.While(() => AdNetworkManager.IsShowing, visit); // nobody would see how the prizes come home
            if (Facade.stage == FirstStageWithLobby || Facade.IsPrevClearGame) IsFirstSequencePlaying = false; // he comes from a stage
            LobbyStep[] moves = [.. Animations()], popups = [.. Popups()];
            AreWindowsDue = popups.Length > 0;
            using (popups.Length > 0 ? new LockedShow("LobbySequence") : null) await Run(moves, visit);
            await Run(popups.Select(AfterOthers), visit);
        }
        finally
        {
            Facade.LobbyInitStageClearGold = 0;
            UICurrencyView.Unlock();
            Facade.IsLobbySequenceDone = true;
            IsLobbySequencePlaying = IsFirstSequencePlaying = AreWindowsDue = false;
        }
        if (!visit.IsCancellationRequested && Facade.stage <= SpecCall.Option(eOption.LOBBY_HOME_PLAYER_GUIDE_LEVEL)) LobbyUI.Inst.Home.ActivatePlayPointer();
    }

    static async Task Run(IEnumerable<LobbyStep> steps, CancellationToken visit)
    {
        foreach (var step in steps)
        {
            if (visit.IsCancellationRequested) return;
            // A step that doesn't listen to the visit's end must not hold up the stage.
            try
            {
                await step(visit).WaitAsync(visit);
                await Wait.While(() => ItemSystem.IsShowingReward, visit); // nothing opens over what it has brought
            }
            catch (OperationCanceledException) { }
            catch (Exception error) { Log.Exception(error, "The lobby goes on with its next step"); }
        }
    }

    /// <summary>Seasons also end while the player looks at the home page.</summary>
    async Task Watch(CancellationToken visit)
    {
        while (true)
        {
            await Wait.Seconds(.1f, visit);
            if (!Facade.IsLobbySequenceDone || IsLobbySequencePlaying || !LobbyUI.Inst.IsAtHome) continue;
            await Run(Farewells().Select(AfterOthers).ToArray(), visit);
        }
    }
}
