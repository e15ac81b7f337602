namespace Brasswick.SpecData.Velmo;

/// <summary>The stores' names in the database.</summary>
public static class SpecPlatformExtensions
{
    public static string ToPlatformString(this SpecPlatform platform) =>
        Enum.IsDefined(platform) ? platform.ToString() : throw new ArgumentOutOfRangeException(nameof(platform));
}
