using System.Globalization;
using Engine;

namespace Brasswick.Build;

/// <summary>What build this is.</summary>
public static class BuildInfo
{
    /// <summary>The version as one number that grows with it: 1.2.3 is 10203.</summary>
    public static string GetVersionCode()
    {
        var version = Version.Parse(Application.Version);
        return (version.Major * 10000 + version.Minor * 100 + version.Build).ToString(CultureInfo.InvariantCulture);
    }
}
