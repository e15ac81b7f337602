using System.Data;
using Microsoft.Data.Sqlite;

namespace Server.State;

/// <summary>A user and the one player that belongs to it.</summary>
sealed record Player
{
    public const uint FirstAvatar = 1001;
    public const uint FirstFrame = 2001;

    public required uint Uid { get; init; }
    public required string Id { get; init; }
    public Standing Standing { get; init; }
    /// <summary>The device of the last sign-in whose answer has arrived.</summary>
    public required string Device { get; init; }
    /// <summary>Has used a session. Before, the answer to the first sign-in may have been lost.</summary>
    public bool HasCalled { get; init; }

    public string? Nickname { get; init; }
    public uint Avatar { get; init; } = FirstAvatar;
    public uint Frame { get; init; } = FirstFrame;
    public string? Picture { get; init; }

    /// <summary>The highest stage cleared.</summary>
    public uint Cleared { get; init; }
    /// <summary>How often a stage was cleared.</summary>
    public uint Clears { get; init; }
    /// <summary>The stage in play; 0 for none.</summary>
    public uint Stage { get; init; }
    /// <summary>When a stage was last started; 0 for never.</summary>
    public uint StartedAt { get; init; }
    /// <summary>Hearts were infinite when that stage began.</summary>
    public bool StartedFree { get; init; }

    /// <summary>The time of the last call that changed the inventory. No later call counts for an earlier time.</summary>
    public uint LastCall { get; init; }
    public bool HasSaved { get; init; }
    /// <summary>The items that an older save has brought along, each with a space behind it.</summary>
    public string Imported { get; init; } = "";

    /// <summary>Nothing was played or saved yet, so an older save may still be brought in.</summary>
    public bool IsUntouched => Cleared == 0 && StartedAt == 0 && !HasSaved;

    public static Player Read(SqliteDataReader row) => new()
    {
        Uid = (uint)row.GetInt64("uid"),
        Id = row.GetString("id"),
        Standing = (Standing)row.GetInt32("standing"),
        Device = row.GetString("device"),
        HasCalled = row.GetBoolean("met"),
        Nickname = row.IsDBNull("nickname") ? null : row.GetString("nickname"),
        Avatar = (uint)row.GetInt64("avatar"),
        Frame = (uint)row.GetInt64("frame"),
        Picture = row.IsDBNull("picture") ? null : row.GetString("picture"),
        Cleared = (uint)row.GetInt64("cleared"),
        Clears = (uint)row.GetInt64("clears"),
        Stage = (uint)row.GetInt64("stage"),
        StartedAt = (uint)row.GetInt64("started_at"),
        StartedFree = row.GetBoolean("started_free"),
        LastCall = (uint)row.GetInt64("last_call"),
        HasSaved = row.GetBoolean("has_saved"),
        Imported = row.GetString("imported"),
    };

    public void Save(Database database) => database.Execute($"""
        UPDATE player SET standing = {Standing}, device = {Device}, met = {HasCalled}, nickname = {Nickname}, nickname_key = {Players.NameKey(Nickname)},
            avatar = {Avatar}, frame = {Frame}, picture = {Picture}, cleared = {Cleared}, clears = {Clears},
            stage = {Stage}, started_at = {StartedAt}, started_free = {StartedFree}, last_call = {LastCall}, has_saved = {HasSaved}, imported = {Imported}
        WHERE uid = {Uid}
        """);
}
