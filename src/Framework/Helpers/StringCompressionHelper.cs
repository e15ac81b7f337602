using Engine;
using Zanth.Utils;

/// <summary>Packs texts like <see cref="ZanthEx.CompressToGzipBase64"/>, and logs what goes wrong before it fails.</summary>
public static class StringCompressionHelper
{
    public static string Compress(string text) => Logged(() => text.CompressToGzipBase64());

    /// <exception cref="FormatException">The source is no Base64; that alone is not logged.</exception>
    public static string Decompress(string source)
    {
        var packed = Convert.FromBase64String(source);
        return Logged(() => System.Text.Encoding.UTF8.GetString(Gzip.Unpack(packed)));
    }

    static string Logged(Func<string> work)
    {
        try { return work(); }
        catch (Exception error)
        {
            Log.Error(error.Message);
            throw;
        }
    }
}
