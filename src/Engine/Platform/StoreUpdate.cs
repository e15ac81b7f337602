namespace Engine;

/// <summary>Whether the store holds a newer version.</summary>
public enum UpdateState { UpToDate, Available, InProgress }

/// <summary>The store's side of a new version: ask for it, fetch it, and have it installed. A desktop has none unless a script says so.</summary>
public static class StoreUpdate
{
    const string Fails = "Fails";

    /// <summary>What the store knows: the name of an <see cref="UpdateState"/>, or Fails.</summary>
    public static StandIn Known { get; } = new([.. Enum.GetNames<UpdateState>(), Fails]);

    /// <summary>How a download goes: Done or Fails.</summary>
    public static StandIn Downloads { get; } = new("Done", Fails);

    /// <exception cref="IOException">The store does not answer.</exception>
    public static async Task<UpdateState> Ask()
    {
        await Wait.NextFrame();
        return Known.Next() switch
        {
            Fails => throw new IOException("The store does not answer."),
            { } state => Enum.Parse<UpdateState>(state),
            null => UpdateState.UpToDate,
        };
    }

    /// <summary>Fetches the new version within a second, and tells how far it is from 0 to 1.</summary>
    /// <exception cref="IOException">The player has refused it, or it broke off.</exception>
    public static async Task Download(Action<float>? progress = null)
    {
        var fails = Downloads.Next() == Fails;
        for (float share = 0; share < 1; progress?.Invoke(share))
        {
            await Wait.NextFrame();
            share = MathF.Min(share + Time.RealDelta, 1);
            if (fails && share > .5f) throw new IOException("The download has ended early.");
        }
    }

    /// <summary>Installs what was fetched.</summary>
    public static async Task Install() => await Wait.NextFrame();
}
