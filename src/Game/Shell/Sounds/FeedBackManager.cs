using Dunnick.Common;

/// <summary>The pulses that go with taps and catches.</summary>
public static class FeedBackManager
{
    public static void HapticClick() => HapticPatternsHelper.PlaySoftHaptic();

    /// <summary>Only while no stage is played.</summary>
    public static void HapticLobbyClick()
    {
        if (!Facade.IsGameStart) HapticPatternsHelper.PlaySoftHaptic();
    }

    public static void HapticEat() => HapticPatternsHelper.PlayHardHaptic();
}
