using Radu.Velmo.V1;

/// <summary>Something the lobby shows before the player goes on. It ends at once when the visit does: its waits take the token.</summary>
public delegate Task LobbyStep(CancellationToken visit);

/// <summary>How a live event takes part in the game. What it leaves out, it has nothing to say to.</summary>
public interface ILiveEvent
{
    /// <summary>What of it lies in every stage to be collected.</summary>
    PropType Ticket => PropType.None;

    /// <summary>A stage was won. The event takes its points at once, and names them for the server.</summary>
    void StageCleared(StageResult stage, List<MilestoneItem> points) { }

    /// <summary>The item of which the server adds one with the next clear, because the event counts wins.</summary>
    eItem Counter => eItem.NONE;

    /// <summary>A stage was lost or left.</summary>
    /// <param name="isSplash">By closing the game; this is the next start.</param>
    Task StageFailed(bool isSplash) => Task.CompletedTask;

    /// <summary>What it shows to a player who is about to leave a stage that has ended.</summary>
    Task BeforeLeaving() => Task.CompletedTask;

    /// <summary>
    /// A season is over, or a prize has been paid late, and the player has not been told. Asked on every return, and again and again while the player
    /// stays on the home page.
    /// </summary>
    LobbyStep? Farewell => null;

    /// <summary>
    /// Introduces a season or a run that has begun, as long as the player hasn't seen that. Only one event does so on each return; the others keep
    /// theirs for the next.
    /// </summary>
    LobbyStep? News => null;

    /// <summary>What it shows to a player who comes back from a stage; asked once, before anything is shown.</summary>
    /// <param name="isFirst">The player has only just started the game.</param>
    IEnumerable<LobbyStep> LobbySteps(bool isFirst) => [];
}
