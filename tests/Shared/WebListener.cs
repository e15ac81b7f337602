using System.Net;

namespace Tests;

/// <summary>A web server on this machine, for tests of what goes out.</summary>
static class WebListener
{
    /// <summary>Listens on a port that nobody else has: one that is taken shows only when the listener starts.</summary>
    public static HttpListener Start(out string address)
    {
        for (int attempt = 1; ; attempt++)
        {
            var server = new HttpListener();
            address = $"http://127.0.0.1:{Random.Shared.Next(20_000, 60_000)}/";
            server.Prefixes.Add(address);
            try
            {
                server.Start();
                return server;
            }
            catch (HttpListenerException) when (attempt < 20)
            {
                server.Close();
            }
        }
    }
}
