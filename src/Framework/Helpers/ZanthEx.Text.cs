using System.Text;

namespace Zanth.Utils;

public static partial class ZanthEx
{
    /// <summary>The part after the last separator; the whole text when there is none.</summary>
    public static string GetLastScope(this string? input, char separator) =>
        string.IsNullOrEmpty(input) ? "" : input[(input.LastIndexOf(separator) + 1)..];

    public static string CompressToGzipBase64(this string text) => Convert.ToBase64String(Gzip.Pack(Encoding.UTF8.GetBytes(text)));

    public static string DecompressFromGzipBase64(this string source) => Encoding.UTF8.GetString(Gzip.Unpack(Convert.FromBase64String(source)));
}
