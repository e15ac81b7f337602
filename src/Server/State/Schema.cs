using System.Runtime.CompilerServices;

namespace Server.State;

/// <summary>The tables of the database. A file made by an earlier version takes the steps that it lacks.</summary>
static class Schema
{
    static readonly string[] steps =
    [
        """
        CREATE TABLE player (
            uid INTEGER PRIMARY KEY AUTOINCREMENT, id TEXT NOT NULL UNIQUE, standing INTEGER NOT NULL DEFAULT 0,
            device TEXT NOT NULL DEFAULT '', met INTEGER NOT NULL DEFAULT 0,
            nickname TEXT, avatar INTEGER NOT NULL, frame INTEGER NOT NULL, picture TEXT,
            cleared INTEGER NOT NULL DEFAULT 0, clears INTEGER NOT NULL DEFAULT 0,
            stage INTEGER NOT NULL DEFAULT 0, started_at INTEGER NOT NULL DEFAULT 0, started_free INTEGER NOT NULL DEFAULT 0,
            last_call INTEGER NOT NULL DEFAULT 0, has_saved INTEGER NOT NULL DEFAULT 0,
            imported TEXT NOT NULL DEFAULT '',
            nickname_key TEXT UNIQUE);
        CREATE TABLE account (
            platform INTEGER NOT NULL, id TEXT NOT NULL, uid INTEGER NOT NULL REFERENCES player, PRIMARY KEY (platform, id)) WITHOUT ROWID;
        CREATE INDEX account_uid ON account (uid);
        CREATE TABLE session (
            hash BLOB PRIMARY KEY, uid INTEGER NOT NULL REFERENCES player, expires INTEGER NOT NULL, platform INTEGER NOT NULL) WITHOUT ROWID;
        CREATE INDEX session_uid ON session (uid);
        CREATE TABLE inventory (
            uid INTEGER NOT NULL REFERENCES player, item INTEGER NOT NULL, id TEXT NOT NULL,
            count INTEGER NOT NULL, metadata TEXT NOT NULL, PRIMARY KEY (uid, item)) WITHOUT ROWID;
        CREATE TABLE flow (
            number INTEGER PRIMARY KEY, id TEXT NOT NULL, uid INTEGER NOT NULL REFERENCES player, rpc TEXT NOT NULL, request TEXT,
            response BLOB NOT NULL, flow BLOB NOT NULL, created_at INTEGER NOT NULL, confirmed_at INTEGER);
        CREATE UNIQUE INDEX flow_request ON flow (uid, rpc, request) WHERE request IS NOT NULL;
        CREATE INDEX flow_uid ON flow (uid, number);
        CREATE INDEX flow_open ON flow (uid, number) WHERE confirmed_at IS NULL;
        CREATE TABLE season (
            uid INTEGER NOT NULL REFERENCES player, kind INTEGER NOT NULL, season INTEGER NOT NULL,
            points INTEGER NOT NULL, claimed TEXT NOT NULL, premium INTEGER NOT NULL, settled INTEGER NOT NULL, races_won INTEGER NOT NULL,
            PRIMARY KEY (uid, kind, season)) WITHOUT ROWID;
        CREATE TABLE purchase (
            number INTEGER PRIMARY KEY, id TEXT NOT NULL, uid INTEGER NOT NULL REFERENCES player, shop TEXT NOT NULL, store_order TEXT UNIQUE,
            day INTEGER NOT NULL, week INTEGER NOT NULL, month INTEGER NOT NULL);
        CREATE INDEX purchase_shop ON purchase (uid, shop, day);
        CREATE TABLE picture (id TEXT PRIMARY KEY, type TEXT NOT NULL, content BLOB NOT NULL) WITHOUT ROWID;
        CREATE TABLE chat (
            id TEXT PRIMARY KEY, room TEXT NOT NULL, player TEXT NOT NULL, message TEXT NOT NULL, metadata BLOB, time INTEGER NOT NULL) WITHOUT ROWID;
        CREATE INDEX chat_room ON chat (room, id);
        CREATE TABLE ranking (
            name TEXT NOT NULL, uid INTEGER NOT NULL REFERENCES player, score REAL NOT NULL, profile BLOB NOT NULL, changed_at INTEGER NOT NULL,
            PRIMARY KEY (name, uid)) WITHOUT ROWID;
        CREATE TABLE player_data (
            uid INTEGER NOT NULL REFERENCES player, category TEXT NOT NULL, content BLOB NOT NULL, PRIMARY KEY (uid, category)) WITHOUT ROWID;
        CREATE TABLE unsafe_data (uid INTEGER PRIMARY KEY REFERENCES player, content BLOB NOT NULL);
        CREATE TABLE joined_experiment (uid INTEGER NOT NULL, experiment INTEGER NOT NULL, told INTEGER NOT NULL, PRIMARY KEY (uid, experiment)) WITHOUT ROWID;
        """,
        "ALTER TABLE session ADD COLUMN takes_over INTEGER NOT NULL DEFAULT 0;",
    ];

    /// <summary>The version that this server writes.</summary>
    public static int Version => steps.Length;

    public static void Update(Database database)
    {
        for (var version = database.Number($"PRAGMA user_version"); version < steps.Length; version++)
            database.Execute(FormattableStringFactory.Create($"BEGIN; {steps[version]} PRAGMA user_version = {version + 1}; COMMIT"));
    }
}
