using System.Security.Cryptography;
using Server.State;
using SkiaSharp;
using static Radu.Velmo.V1.CustomUserProfileErrorCode;

namespace Server;

/// <summary>The profile pictures that players have uploaded, each under an id that nobody can guess.</summary>
sealed class PictureStore(GameServerSettings settings)
{
    const int LongestAddress = 2048;
    const int LargestPicture = 2 * 1024 * 1024;
    const int LongestSide = 4096;
    const string IdSigns = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    /// <summary>Fetches a picture from one of the allowed hosts. What cannot be had from there becomes a portrait of the server's own.</summary>
    public async Task<Picture> Fetch(string address, CancellationToken cancellation)
    {
        Refusal.If(
            address.Length > LongestAddress || !Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme != Uri.UriSchemeHttps
            || (settings.PictureHosts.Count > 0 && !settings.PictureHosts.Contains(uri.Host, StringComparer.OrdinalIgnoreCase)),
            CustomUserProfileInvalidProfileImageUrl);
        return settings.PictureHosts.Count > 0 && await Download(address, cancellation) is { } picture
            ? picture
            : Portraits.Draw(RandomNumberGenerator.GetInt32(Portraits.Ids.Count));
    }

    /// <summary>Stores a picture in place of an earlier one and tells its new id.</summary>
    public string Replace(Database database, string? earlier, Picture picture)
    {
        var id = RandomNumberGenerator.GetString(IdSigns, 24);
        database.Execute($"DELETE FROM picture WHERE id = {earlier}");
        database.Execute($"INSERT INTO picture (id, type, content) VALUES ({id}, {picture.Type}, {picture.Content})");
        return id;
    }

    public Picture? Find(Database database, string id) => database.First(
        $"SELECT type, content FROM picture WHERE id = {id}", row => new Picture(row.GetString(0), row.GetFieldValue<byte[]>(1)));

    static async Task<Picture?> Download(string address, CancellationToken cancellation)
    {
        using var handler = new SocketsHttpHandler { AllowAutoRedirect = false, UseProxy = false };
        using var client = new HttpClient(handler) { Timeout = TimeSpan.FromSeconds(5), MaxResponseContentBufferSize = LargestPicture };
        try
        {
            using var answer = await client.GetAsync(address, cancellation);
            return answer.IsSuccessStatusCode ? Check(await answer.Content.ReadAsByteArrayAsync(cancellation)) : null;
        }
        catch (Exception error) when (error is HttpRequestException or TaskCanceledException) { return null; }
    }

    static Picture? Check(byte[] content)
    {
        using var codec = SKCodec.Create(new MemoryStream(content));
        if (codec is null || codec.Info.Width > LongestSide || codec.Info.Height > LongestSide) return null;
        var type = codec.EncodedFormat switch { SKEncodedImageFormat.Png => "image/png", SKEncodedImageFormat.Jpeg => "image/jpeg", _ => null };
        using var decoded = type is null ? null : SKBitmap.Decode(codec);
        return decoded is null ? null : new Picture(type!, content);
    }
}
