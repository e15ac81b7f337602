using Engine;

namespace Dunnick.Common;

/// <summary>The two pulses of the game. They are felt only while the player wants vibration.</summary>
public static class HapticPatternsHelper
{
    static readonly Pulse soft = new(.4f, 1, .005f), hard = new(.6f, 1, .005f);

    public static void PlaySoftHaptic() => PlayWhenWanted(soft);
    public static void PlayHardHaptic() => PlayWhenWanted(hard);

    /// <summary>Whatever the player's switch says.</summary>
    /// <param name="duration">0 is a single knock.</param>
    public static void PlayHaptic(float amplitude, float frequency, float duration = 0) => Haptics.Play(new(amplitude, frequency, duration));

    static void PlayWhenWanted(Pulse pulse)
    {
        if (Facade.IsVibrate) Haptics.Play(pulse);
    }
}
