namespace Server.State;

/// <summary>What a player has reached in one season of an event.</summary>
sealed record SeasonRecord(eGameEventType Event, int Season)
{
    /// <summary>Whether the player has taken part at all.</summary>
    public bool Entered { get; private init; }
    public int Points { get; init; }
    /// <summary>The ids of the rewards taken.</summary>
    public IReadOnlySet<string> Claimed { get; init; } = new HashSet<string>();
    public bool Premium { get; init; }
    /// <summary>The season has ended for the player, and everything owed is paid.</summary>
    public bool Settled { get; init; }
    /// <summary>Tiers of the race won.</summary>
    public uint RacesWon { get; init; }

    /// <summary>The player's record; a new one when the season was not entered yet.</summary>
    public static SeasonRecord Get(Database database, uint uid, eGameEventType kind, int season) => database.First(
        $"SELECT points, claimed, premium, settled, races_won FROM season WHERE uid = {uid} AND kind = {kind} AND season = {season}",
        row => new SeasonRecord(kind, season)
        {
            Entered = true,
            Points = row.GetInt32(0),
            Claimed = row.GetString(1).Split(' ', StringSplitOptions.RemoveEmptyEntries).ToHashSet(),
            Premium = row.GetBoolean(2),
            Settled = row.GetBoolean(3),
            RacesWon = (uint)row.GetInt64(4),
        }) ?? new SeasonRecord(kind, season);

    /// <summary>The seasons that a player has entered.</summary>
    public static List<SeasonRecord> All(Database database, uint uid) => database.List(
        $"SELECT kind, season FROM season WHERE uid = {uid} ORDER BY kind, season", row => ((eGameEventType)row.GetInt32(0), row.GetInt32(1)))
        .ConvertAll(key => Get(database, uid, key.Item1, key.Item2));

    public void Save(Database database, uint uid) => database.Execute($"""
        INSERT OR REPLACE INTO season (uid, kind, season, points, claimed, premium, settled, races_won)
        VALUES ({uid}, {Event}, {Season}, {Points}, {string.Join(' ', Claimed)}, {Premium}, {Settled}, {RacesWon})
        """);
}
