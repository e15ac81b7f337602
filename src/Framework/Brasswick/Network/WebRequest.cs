using Engine;

namespace Brasswick.Network;

/// <summary>Short web requests. A failed one is an answer too; only an address that is none throws.</summary>
public static class WebRequest
{
    /// <summary>More than any service answers, and too little to fill the memory.</summary>
    const int Longest = 64 * 1024 * 1024;

    /// <summary>Sends JSON; without any an empty object. Headers without a name or value are left out.</summary>
    public static async Task<ResponsePost> Post(string url, string? json, IReadOnlyDictionary<string, string>? customHeader = null)
    {
        var headers = customHeader?.Where(header => header is { Key: not (null or ""), Value: not (null or "") });
        var answer = await Web.Post(url, string.IsNullOrEmpty(json) ? "{}" : json, headers, Longest);
        return new(answer.Succeeded, answer.Status, answer.Text);
    }

    public static async Task<ResponseGet> Get(string url)
    {
        var answer = await Web.Get(url, Longest);
        return new(answer.Succeeded, answer.Status, answer.Succeeded ? answer.Body : null);
    }

    public static async Task<ResponseGetTexture> GetTexture(string url)
    {
        var answer = await Web.Get(url, Longest);
        var texture = answer.Succeeded ? answer.ToTexture() : null;
        return new(texture != null, answer.Status, texture);
    }
}
