using System.Net;
using System.Text;

namespace Game.Tests.Analytics;

/// <summary>A service on this machine that answers what a test says and remembers what it was asked.</summary>
sealed class WebService : IDisposable
{
    readonly HttpListener listener;
    readonly List<string> calls = [];

    /// <param name="answer">From the path and the body to the status and the answer.</param>
    public WebService(Func<string, string, (int, string)> answer)
    {
        listener = WebListener.Start(call => Answer(call, answer), out string address);
        Address = address;
    }

    public string Address { get; }

    /// <summary>The path, the kind and the body of each call.</summary>
    public string[] Calls
    {
        get { lock (calls) return [.. calls]; }
    }

    public void Dispose() => listener.Close();

    void Answer(HttpListenerContext call, Func<string, string, (int, string)> answer)
    {
        string path = call.Request.Url!.AbsolutePath, body = new StreamReader(call.Request.InputStream, Encoding.UTF8).ReadToEnd();
        lock (calls) calls.Add($"{path} {call.Request.ContentType} {body}");
        (call.Response.StatusCode, string text) = answer(path, body);
        call.Response.Close(Encoding.UTF8.GetBytes(text), willBlock: true);
    }
}
