using System.Net;

namespace Tests;

/// <summary>A web server on this machine, for tests of what goes out.</summary>
static class WebListener
{
    /// <summary>Answers calls until it is closed, on a port that nobody else has: one that is taken shows only when the listener starts.</summary>
    public static HttpListener Start(Action<HttpListenerContext> answer, out string address)
    {
        for (int attempt = 1; ; attempt++)
        {
            var server = new HttpListener();
            address = $"http://127.0.0.1:{Random.Shared.Next(20_000, 60_000)}/";
            server.Prefixes.Add(address);
            try
            {
                server.Start();
                Task.Run(() => AnswerAll(server, answer));
                return server;
            }
            catch (HttpListenerException) when (attempt < 20)
            {
                server.Close();
            }
        }
    }

    /// <summary>Ends without an exception: one that nobody waits for would come to light in a later test.</summary>
    static void AnswerAll(HttpListener server, Action<HttpListenerContext> answer)
    {
        try { while (true) answer(server.GetContext()); }
        catch (Exception error) when (error is HttpListenerException or ObjectDisposedException or InvalidOperationException) { }
    }
}
