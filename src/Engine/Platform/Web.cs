using System.Net.Http.Headers;
using System.Text;

namespace Engine;

/// <summary>Short requests over HTTP, from any thread. An answer that is late or too large counts as none.</summary>
public static class Web
{
    public const int LongestText = 64 * 1024, LongestPicture = 4 * 1024 * 1024;

    const double Patience = 10;

    /// <summary>No proxy leads back to this machine, where the game's own back end is.</summary>
    static readonly HttpClient far = Client(usesProxy: true), near = Client(usesProxy: false);

    public static Task<WebAnswer> Get(string address, int longest = LongestText, double seconds = Patience) =>
        Send(new(HttpMethod.Get, address), longest, seconds);

    /// <summary>Sends JSON text.</summary>
    public static Task<WebAnswer> Post(
        string address, string json, IEnumerable<KeyValuePair<string, string>>? headers = null, int longest = LongestText)
    {
        var request = new HttpRequestMessage(HttpMethod.Post, address)
        {
            Content = new ByteArrayContent(Encoding.UTF8.GetBytes(json)) { Headers = { ContentType = new MediaTypeHeaderValue("application/json") } },
        };
        foreach (var (name, value) in headers ?? []) request.Headers.TryAddWithoutValidation(name, value);
        return Send(request, longest, Patience);
    }

    static HttpClient Client(bool usesProxy) => new(new SocketsHttpHandler { PooledConnectionLifetime = TimeSpan.FromMinutes(5), UseProxy = usesProxy })
    {
        Timeout = Timeout.InfiniteTimeSpan, // each request has its own
    };

    static async Task<WebAnswer> Send(HttpRequestMessage request, int longest, double seconds)
    {
        using var _ = request;
        using var late = new CancellationTokenSource(TimeSpan.FromSeconds(seconds));
        int status = 0;
        var client = request.RequestUri is { IsAbsoluteUri: true, IsLoopback: true } ? near : far;
        try
        {
            using var answer = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, late.Token).ConfigureAwait(false);
            status = (int)answer.StatusCode;
            await using var stream = await answer.Content.ReadAsStreamAsync(late.Token).ConfigureAwait(false);
            var body = new MemoryStream();
            byte[] part = new byte[8192];
            for (int read; (read = await stream.ReadAsync(part, late.Token).ConfigureAwait(false)) > 0;)
            {
                if (body.Length + read > longest) throw new IOException($"The answer has more than {longest} bytes.");
                body.Write(part, 0, read);
            }
            return new(answer.IsSuccessStatusCode, status, body.ToArray());
        }
        catch (Exception error) when (error is HttpRequestException or IOException or OperationCanceledException)
        {
            Log.Info($"{request.Method} {request.RequestUri}: {error.Message}");
            return new(false, status, []);
        }
    }
}
