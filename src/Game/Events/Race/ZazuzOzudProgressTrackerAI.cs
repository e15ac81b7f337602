using Vov;
using ZazuzOzud;

/// <summary>A simulated opponent.</summary>
public sealed class ZazuzOzudProgressTrackerAI(RaceProfileInfo profile) : ZazuzOzudProgressTracker
{
    public required ZazuzOzudPersonaData PersonaData { get; init; }

    public override RaceProfileInfo ProfileData { get; } = profile;
}
