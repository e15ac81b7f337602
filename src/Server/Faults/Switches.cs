using Server.State;

namespace Server;

/// <summary>Changes the server's state behind the players' backs, to see what a game makes of it.</summary>
public sealed class Switches
{
    WorkLine? line;
    DesignSets? designs;
    uint? nextUserId;
    CancellationTokenSource streams = new();

    public bool Maintenance { get; set; }

    /// <summary>What every game hears about updates: 1 must, 2 may, 3 need not. Nothing leaves it to the versions in the settings.</summary>
    public int? UpdateStatus { get; set; }

    /// <summary>Serves other design data from now on; a higher version makes the games fetch them.</summary>
    public void Serve(DesignDocument document) => Designs.Serve(document);

    public Task EndSessions() => Line.Do(database => database.Execute($"DELETE FROM session"));

    /// <summary>Breaks every open stream without a word.</summary>
    public void CutStreams() => Interlocked.Exchange(ref streams, new()).Cancel();

    public Task Ban(uint uid) => SetStanding(uid, Standing.Banned);

    public Task Unregister(uint uid) => SetStanding(uid, Standing.Unregistered);

    /// <summary>Sets an item's count, its text, or both.</summary>
    public Task SetItem(uint uid, int item, uint? count = null, string? metadata = null) => Line.Do(database => database.Execute(
        $"UPDATE inventory SET count = ifnull({count}, count), metadata = ifnull({metadata}, metadata) WHERE uid = {uid} AND item = {item}"));

    /// <summary>Ends when the streams that are open now are cut.</summary>
    internal CancellationToken StreamLife => streams.Token;

    internal void Attach(GameServerSettings settings, WorkLine line, DesignSets designs)
    {
        (this.line, this.designs, nextUserId, Maintenance) = (line, designs, settings.NextUserId, settings.Maintenance);
    }

    /// <summary>The number that the next new user shall have, once.</summary>
    internal uint? TakeNextUserId()
    {
        var taken = nextUserId;
        nextUserId = null;
        return taken;
    }

    WorkLine Line => line ?? throw NotStarted();
    DesignSets Designs => designs ?? throw NotStarted();

    Task SetStanding(uint uid, Standing standing) => Line.Do(database =>
    {
        Sessions.End(database, uid);
        return database.Execute($"UPDATE player SET standing = {standing} WHERE uid = {uid}");
    });

    static InvalidOperationException NotStarted() => new("The server has not started.");
}
