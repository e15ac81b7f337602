namespace Server.State;

/// <summary>Users, the accounts by which they are known, and their names.</summary>
static class Players
{
    public static Player? Find(Database database, uint uid) =>
        database.First($"SELECT * FROM player WHERE uid = {uid}", Player.Read);

    public static Player? Find(Database database, string id) =>
        database.First($"SELECT * FROM player WHERE id = {id}", Player.Read);

    public static Player? Find(Database database, AuthData account) => database.First(
        $"SELECT player.* FROM account JOIN player USING (uid) WHERE platform = {account.Platform} AND account.id = {account.AuthId}", Player.Read);

    public static Player Create(Database database, string id, uint? wantedUid, uint now)
    {
        // Nobody has played before signing up: without a beginning, a new player could claim the gifts of all days past.
        // A day is left for clocks that are wrong until they hear from the server.
        var beginning = (long)now - GameTime.SecondsPerDay;
        var uid = wantedUid is { } wanted && Find(database, wanted) is null ? (object)wanted : null;
        database.Execute($"INSERT INTO player (uid, id, avatar, frame, last_call) VALUES ({uid}, {id}, {Player.FirstAvatar}, {Player.FirstFrame}, {beginning})");
        return Find(database, id)!;
    }

    public static void Link(Database database, uint uid, AuthData account) =>
        database.Execute($"INSERT INTO account (platform, id, uid) VALUES ({account.Platform}, {account.AuthId}, {uid})");

    public static void Unlink(Database database, uint uid, AuthPlatform platform) =>
        database.Execute($"DELETE FROM account WHERE uid = {uid} AND platform = {platform}");

    public static List<AuthData> Accounts(Database database, uint uid) => database.List(
        $"SELECT platform, id FROM account WHERE uid = {uid} ORDER BY platform",
        row => new AuthData { Platform = (AuthPlatform)row.GetInt32(0), AuthId = row.GetString(1) });

    public static bool IsFree(Database database, string nickname, uint uid) =>
        database.Number($"SELECT count(*) FROM player WHERE nickname_key = {NameKey(nickname)} AND uid <> {uid}") == 0;

    /// <summary>Two names with the same key count as one.</summary>
    public static string? NameKey(string? nickname) => nickname?.ToUpperInvariant();
}
