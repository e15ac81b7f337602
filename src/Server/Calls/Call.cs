using Server.State;

namespace Server.Calls;

/// <summary>One call in its turn: who calls, when it counts, and what it does to the inventory. The services' rules work on it.</summary>
sealed class Call
{
    Player? player;
    Inventory? owned;
    InventoryChanges? changes;

    public required CallHeaders Headers { get; init; }
    public required CallRecord Log { get; init; }
    public required Database Database { get; init; }
    public required Ids Ids { get; init; }
    public required DesignTables Tables { get; init; }

    /// <summary>The time for which the call counts, in Unix seconds.</summary>
    public required uint Now { get; init; }

    /// <summary>The clocks may differ a little: whoever asks whether something has ended, asks for this time.</summary>
    public uint Earlier => Now - GameTime.Tolerance;

    /// <summary>And whoever asks whether something has begun, for this one.</summary>
    public uint Later => Now + GameTime.Tolerance;

    /// <summary>The caller. What a call changes here is stored with everything else.</summary>
    public Player Player
    {
        get => player ?? throw new InvalidOperationException($"{Log.Rpc} has no player.");
        set => player = value;
    }

    public bool HasPlayer => player is not null;

    /// <summary>What the player owned before the call.</summary>
    public Inventory Owned => owned ??= new Inventory(Database, Player.Uid);

    /// <summary>What the call gives and takes.</summary>
    public InventoryChanges Changes => changes ??= new InventoryChanges(Tables, Owned.Read, Now, Log.Note);

    /// <summary>A profile picture that was fetched for the call.</summary>
    public Picture? Picture { get; init; }

    public static Call Of(ServerCallContext context) => (Call)context.UserState[typeof(Call)];

    /// <summary>A player goes on where he has signed in last. What another device does after that is reckoned from older amounts, and none of it counts.</summary>
    public void RefuseOtherDevices() => Refusal.If(Headers.Device != Player.Device, PlayerInventoryErrorCode.PlayerInventoryInvalidError);

    public void AttachTo(ServerCallContext context) => context.UserState[typeof(Call)] = this;

    public uint Count(eItem item) => Owned.Count(item);

    /// <summary>An item's record as the call has left it so far.</summary>
    public T Record<T>(eItem item) where T : class, new() => Changes.Record<T>((int)item);

    public void SetRecord<T>(eItem item, T record) where T : class => Changes.SetRecord((int)item, record);

    public void Take(eItem item, uint count) => Changes.Take((int)item, count);

    /// <summary>Whether the client expects the call to touch an item; nothing when it does not say.</summary>
    public bool? Predicts(eItem item) => Headers.Predicted?.Contains((int)item);

    /// <summary>What a rule allows of a claimed amount. The rest is logged: it costs nobody a stage that was won.</summary>
    public uint Limit(uint claimed, uint most, string what)
    {
        if (claimed > most) Log.Note($"{claimed} {what}, of which {most} count");
        return Math.Min(claimed, most);
    }

    /// <summary>The open season of an event.</summary>
    public Season? OpenSeason(eGameEventType kind) => Seasons.Open(Tables, kind, Now, GameTime.Tolerance);

    public SeasonRecord SeasonRecord(eGameEventType kind, int season) => State.SeasonRecord.Get(Database, Player.Uid, kind, season);

    public void Save(SeasonRecord record) => record.Save(Database, Player.Uid);
}
