namespace Brasswick.gRPC;

/// <summary>
/// Sends requests through a handler that is replaced once a host has answered without HTTP/2, as the sign-in page of a hotel's network
/// does: the old one would never offer that host HTTP/2 again.
/// </summary>
sealed class RenewingHandler(Func<HttpMessageHandler> create) : HttpMessageHandler
{
    HttpMessageInvoker _current = new(create());

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken token)
    {
        var used = _current;
        try
        {
            // Whoever blocks for the answer may hold the main thread.
            return await used.SendAsync(request, token).ConfigureAwait(false);
        }
        catch (HttpRequestException error) when (error.HttpRequestError == HttpRequestError.VersionNegotiationError)
        {
            if (_current == used) _current = new HttpMessageInvoker(create());
            throw;
        }
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing) _current.Dispose();
        base.Dispose(disposing);
    }
}
