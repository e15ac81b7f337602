namespace Engine;

/// <summary>Pulses that the player feels. A desktop has nothing to shake, so they are only noted.</summary>
public static class Haptics
{
    public static Journal<Pulse> Played { get; } = new(200);

    public static void Play(Pulse pulse) => Played.Add(pulse);
}
