using System.Reflection;
using System.Text;

namespace Brasswick.SpecData.Velmo;

/// <summary>The password of the shipped design database, from the build setting of the same name. It is never written out.</summary>
static class SpecDataKey
{
    static readonly byte[] _key = Convert.FromHexString(
        typeof(SpecDataKey).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(data => data.Key == nameof(SpecDataKey)).Value!);

    public static string Password => Encoding.UTF8.GetString([.. _key.Select((value, i) => (byte)(value ^ i))]);
}
