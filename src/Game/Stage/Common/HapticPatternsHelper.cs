using Engine;

namespace Dunnick.Common;

/// <summary>The two pulses of the game. They are felt only when the player wants vibration.</summary>
public static class HapticPatternsHelper
{
    static readonly Pulse soft = new(.4f, 1, .005f), hard = new(.6f, 1, .005f);

    public static void PlaySoftHaptic() => PlayWhenWanted(soft);
    public static void PlayHardHaptic() => PlayWhenWanted(hard);

    static void PlayWhenWanted(Pulse pulse)
    {
        if (Facade.IsVibrate) Haptics.Play(pulse);
    }
}
