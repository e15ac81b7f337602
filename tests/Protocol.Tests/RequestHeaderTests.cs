using System.Text;
using Brasswick.gRPC;
using Google.Protobuf;
using Radu.Velmo.V1;

namespace Protocol.Tests;

public sealed class RequestHeaderTests : IDisposable
{
    readonly TestClock clock = new() { UtcNow = DateTimeOffset.FromUnixTimeSeconds(1_700_000_000) };

    public RequestHeaderTests()
    {
        GrpcSyncManifestMetadata.GrpcDateTimeOffset = clock;
        GrpcSyncManifestMetadata.SpecGameVersion = 12;
        GrpcCommonValue.SetGameVersion(() => "1.2.3");
    }

    public void Dispose() => GrpcCommonValue.ReloadDomain();

    [Fact]
    public void A_request_tells_when_and_with_what_it_was_made()
    {
        var request = new UnregisterRequest();
        Assert.Equal(["version", "sync-manifest"], request.AdditionalMetadata.Data.Keys);
        Assert.Equal("1.2.3", request.AdditionalMetadata.Get("version"));
        var manifest = Convert.FromBase64String(request.AdditionalMetadata.Get("sync-manifest")!);
        Assert.Equal("{\"t\":1700000000, \"sv\":12}", Encoding.UTF8.GetString(manifest));
        Assert.Equal(1_700_000_000, ((IGrpcMessageRequest)request).RequestTimestamp);
        Assert.Equal("{ }, GameVer: 1.2.3, SpecVer: 12, Time: 1700000000", request.DebuggerDisplay);
    }

    [Fact]
    public void Ten_requests_repeat_the_last_manifest()
    {
        string[] marked =
        [
            "AuthenticateRequest", "CheckVersionRequest", "CreateRequest", "InventoryFlowConfirmBulkRequest", "InventoryFlowConfirmRequest",
            "InventoryFlowListRequest", "ListRequest", "RefreshRequest", "SpecDataRequest", "SpecLinkRequest",
        ];
        Assert.Equal(marked,
            from request in Sample.Messages.Select(Sample.Empty).OfType<IGrpcMessageRequest>()
            where request.AdditionalMetadata.Get("use-last-syncmanifest") == "1"
            orderby request.Descriptor.Name
            select request.Descriptor.Name);
    }

    [Fact]
    public void Only_a_deep_clone_keeps_the_headers()
    {
        var request = new SpecDataRequest { Version = 3 };
        request.AdditionalMetadata.AddOrReplace("new-inventory-info", "rows");
        request.AdditionalMetadata.AddOrReplace("session-id", "secret");
        Assert.False(request.AdditionalMetadata.ContainsKey("session-id"));
        clock.UtcNow += TimeSpan.FromHours(2);

        var clone = request.Clone();
        var parsed = SpecDataRequest.Parser.ParseFrom(request.ToByteArray());
        foreach (var fresh in new[] { clone, parsed })
        {
            Assert.Equal(["use-last-syncmanifest", "version", "sync-manifest"], fresh.AdditionalMetadata.Data.Keys);
            Assert.Equal(1_700_007_200, fresh.AdditionalMetadata.SyncManifestTime);
        }

        var copy = request.DeepClone();
        Assert.Equal(request.AdditionalMetadata.Data, copy.AdditionalMetadata.Data);
        Assert.Equal(1_700_000_000, copy.AdditionalMetadata.SyncManifestTime);
        copy.AdditionalMetadata.Remove("new-inventory-info");
        Assert.True(request.AdditionalMetadata.ContainsKey("new-inventory-info"));

        Assert.Equal(request, clone);
        Assert.Equal(request.GetHashCode(), clone.GetHashCode());
        Assert.Equal([0x08, 0x03], request.ToByteArray());
    }

    [Fact]
    public void Stored_headers_come_back_with_their_time()
    {
        var headers = new GrpcAdditionalMetadata();
        headers.AddOrReplace("new-inventory-info", "größe \"+\"");
        var stored = headers.ToBase64String();
        clock.UtcNow += TimeSpan.FromDays(1);

        var back = GrpcAdditionalMetadata.FromBase64String(stored)!;
        Assert.Equal(headers.Data, back.Data);
        Assert.Equal(headers.SyncManifestTime, back.SyncManifestTime);

        var completed = GrpcAdditionalMetadata.FromBase64String("{\"a\":\"b\"}".ToBase64String())!;
        Assert.Equal(["a", "version", "sync-manifest"], completed.Data.Keys);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("no base64!")]
    [InlineData("bm8ganNvbg==")]
    [InlineData("bnVsbA==")]
    [InlineData("eyJzeW5jLW1hbmlmZXN0IjoieCJ9")] // {"sync-manifest":"x"}
    public void Damaged_texts_read_as_nothing(string? text)
    {
        Assert.Null(GrpcAdditionalMetadata.FromBase64String(text));
        if (text != "eyJzeW5jLW1hbmlmZXN0IjoieCJ9") Assert.Null(GrpcSyncManifestMetadata.FromBase64String(text));
    }

    [Fact]
    public void The_last_manifest_keeps_its_time_but_not_its_design_data()
    {
        var sent = new GrpcSyncManifestMetadata(1_600_000_000, 12).ToBase64String();
        GrpcCommonValue.SetLastSyncManifestMetadataBase64(sent);
        Assert.Equal(sent, GrpcCommonValue.GetLastSyncManifestMetadataBase64());

        GrpcSyncManifestMetadata.SpecGameVersion = 13;
        Assert.Equal(new GrpcSyncManifestMetadata(1_600_000_000, 13).ToBase64String(), GrpcCommonValue.GetLastSyncManifestMetadataBase64());

        GrpcCommonValue.SetLastSyncManifestMetadataBase64("damaged");
        Assert.Equal(new GrpcSyncManifestMetadata(1_700_000_000, 13).ToBase64String(), GrpcCommonValue.GetLastSyncManifestMetadataBase64());
    }

    sealed class TestClock : IGrpcDateTimeOffset
    {
        public DateTimeOffset UtcNow { get; set; }
        public void SetTime(DateTimeOffset time) => UtcNow = time;
        public void SetTime(uint unixSeconds) => UtcNow = DateTimeOffset.FromUnixTimeSeconds(unixSeconds);
    }
}
