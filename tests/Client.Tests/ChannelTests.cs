using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Brasswick.gRPC;

namespace Client.Tests;

public sealed class ChannelTests
{
    /// <summary>First a hotel's sign-in page answers in the server's place, then the way is free.</summary>
    [Fact]
    public async Task An_answer_without_http_2_is_forgotten()
    {
        using var key = ECDsa.Create();
        using var self = new CertificateRequest("CN=server", key, HashAlgorithmName.SHA256).CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddDays(1));
        using var certificate = X509CertificateLoader.LoadPkcs12(self.Export(X509ContentType.Pfx), null);
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        List<SslApplicationProtocol>? offered = null;
        var spoken = new List<SslApplicationProtocol>();
        var listening = Listen();

        using var client = new HttpMessageInvoker(new RenewingHandler(
            () => new SocketsHttpHandler { SslOptions = { RemoteCertificateValidationCallback = (_, _, _, _) => true } }));
        var refused = await Assert.ThrowsAsync<HttpRequestException>(Ask);
        Assert.Equal(HttpRequestError.VersionNegotiationError, refused.HttpRequestError);
        offered = [SslApplicationProtocol.Http2];
        // Nobody speaks here, but the right version has been agreed on.
        var later = await Assert.ThrowsAsync<HttpRequestException>(Ask);
        Assert.NotEqual(HttpRequestError.VersionNegotiationError, later.HttpRequestError);
        Assert.Contains(SslApplicationProtocol.Http2, spoken);
        listener.Stop();
        await listening;

        Task Ask() => client.SendAsync(
            new HttpRequestMessage(HttpMethod.Post, $"https://127.0.0.1:{((IPEndPoint)listener.LocalEndpoint).Port}")
            {
                Version = HttpVersion.Version20,
                VersionPolicy = HttpVersionPolicy.RequestVersionExact,
            },
            TestContext.Current.CancellationToken);

        async Task Listen()
        {
            try
            {
                while (true)
                {
                    using var connection = await listener.AcceptTcpClientAsync();
                    await using var secured = new SslStream(connection.GetStream());
                    await secured.AuthenticateAsServerAsync(new SslServerAuthenticationOptions { ServerCertificate = certificate, ApplicationProtocols = offered });
                    spoken.Add(secured.NegotiatedApplicationProtocol);
                }
            }
            catch (Exception error) when (error is SocketException or ObjectDisposedException)
            {
            }
        }
    }
}
