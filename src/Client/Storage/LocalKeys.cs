using System.Reflection;

namespace Brasswick.gRPC;

/// <summary>The words behind the passwords of the local files, from the build's settings. They are never written out.</summary>
static class LocalKeys
{
    public static string DatabaseSuffix { get; } = Setting("LocalStoreSuffix");

    /// <summary>One word for each kind of cached design data.</summary>
    public static string[] SpecWords { get; } = Setting("SpecCacheWords").Split(',');

    static string Setting(string name) =>
        typeof(LocalKeys).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(setting => setting.Key == name).Value!;
}
