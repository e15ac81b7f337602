namespace Brasswick.SpecData.Velmo;

/// <summary>What this build of the game reads.</summary>
public static class SpecEnvironmentUtil
{
    public static SpecEnvironment AutoEnvironment => SpecEnvironment.Prod;
    public static SpecPlatform AutoPlatform => SpecPlatform.Google;
}
