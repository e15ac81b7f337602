using System.Security.Cryptography;
using System.Text;

namespace Server.State;

/// <summary>Who is signed in. Only hashes are kept: nobody can sign in with what the file holds.</summary>
static class Sessions
{
    /// <summary>Starts a session and tells its secret id.</summary>
    /// <param name="database">The state.</param>
    /// <param name="uid">Whose session it is.</param>
    /// <param name="platform">The account signed in with.</param>
    /// <param name="takesOver">The player comes from another device.</param>
    /// <param name="now">Unix seconds.</param>
    /// <param name="days">How long it lasts without a call.</param>
    public static string Start(Database database, uint uid, AuthPlatform platform, bool takesOver, uint now, int days)
    {
        var id = Convert.ToBase64String(RandomNumberGenerator.GetBytes(32));
        database.Execute($"DELETE FROM session WHERE uid = {uid} AND expires < {now}");
        database.Execute($"""
            INSERT INTO session (hash, uid, expires, platform, takes_over) VALUES ({Hash(id)}, {uid}, {Expiry(now, days)}, {platform}, {takesOver})
            """);
        return id;
    }

    /// <summary>Whose session it is; nothing when there is no such session any more.</summary>
    public static Player? Player(Database database, string id, uint now, int days)
    {
        var hash = Hash(id);
        var player = database.First($"SELECT player.* FROM session JOIN player USING (uid) WHERE hash = {hash} AND expires >= {now}", State.Player.Read);
        // Every call renews the session; one note a day is enough for that.
        if (player is not null) database.Execute(
            $"UPDATE session SET expires = {Expiry(now, days)} WHERE hash = {hash} AND expires < {Expiry(now, days) - GameTime.SecondsPerDay}");
        return player;
    }

    /// <summary>Whether this is the first call of a player who comes from another device. Only now is it certain that the device has been told so.</summary>
    public static bool TakeOver(Database database, string id) =>
        database.Execute($"UPDATE session SET takes_over = 0 WHERE hash = {Hash(id)} AND takes_over") > 0;

    /// <summary>The account that a session was started with.</summary>
    public static AuthPlatform Platform(Database database, string id) =>
        (AuthPlatform)database.Number($"SELECT platform FROM session WHERE hash = {Hash(id)}");

    public static void End(Database database, uint uid) => database.Execute($"DELETE FROM session WHERE uid = {uid}");

    static long Expiry(uint now, int days) => now + (long)days * GameTime.SecondsPerDay;

    static byte[] Hash(string id) => SHA256.HashData(Encoding.UTF8.GetBytes(id));
}
