using System.Text;
using Brasswick.gRPC;
using Engine;

namespace Client.Tests;

public sealed class UtilityTests : EngineTest
{
    [Fact]
    public void Identifiers_and_checksums_keep_their_old_forms()
    {
        Assert.Equal(0x8A127DC8, unchecked((uint)Checksum.ComputeChecksum("abc"u8)));
        var text = new char[16];
        Ulid.EncodeTimestamp(1_700_000_000_000, text);
        Assert.Equal("01HF7YAT00", new string(text, 0, 10));
        Ulid.EncodeRandom([1, 2, 3, 4, 5, 6, 7, 8, 9, 10], text);
        Assert.Equal("041061050R3GG28A", new string(text));
        Assert.StartsWith("11HF7YAT0", Ulid.NewClientInventoryId());
    }

    [Fact]
    public void Requests_stay_sorted_whatever_the_clock_does()
    {
        var ids = Enumerable.Range(0, 100_000).Select(_ => Ulid.NewOrderedUlid()).ToList();
        Clock.SetUtc(Clock.UtcMilliseconds - 86_400_000);
        ids.Add(Ulid.NewOrderedUlid());
        Ulid.ContinueAfter("01ZZZZZZZZ0003" + new string('0', 16));
        ids.Add(Ulid.NewOrderedUlid());
        Assert.Equal("01ZZZZZZZZ0004", ids[^1][..14]);
        Assert.Equal(ids.Order(StringComparer.Ordinal).Distinct(), ids);
        Assert.All(ids, id => Assert.Equal(30, id.Length));
    }

    [Fact]
    public void Messages_reach_their_subscribers_in_order()
    {
        var heard = new List<string>();
        var broker = MessageBroker.Default;
        using var first = broker.Subscribe<string>(text =>
        {
            heard.Add($"1 {text}");
            if (text == "a") broker.Publish("b");
        });
        var second = broker.Subscribe<string>(text => heard.Add($"2 {text}"));
        broker.Publish("a");
        second.Dispose();
        second.Dispose();
        broker.Publish("c");
        broker.Publish<object>("nobody subscribed to objects");
        Assert.Equal(["1 a", "1 b", "2 b", "2 a", "1 c"], heard);
    }

    [Fact]
    public void Delays_double_up_to_a_limit()
    {
        Assert.Equal([1000, 2000, 4000, 8000, 10000, 10000], Enumerable.Range(0, 6).Select(_ =>
        {
            var delay = DelayUtility.GetDelaySpan("server");
            DelayUtility.SetNextDelaySpan("server");
            return delay;
        }));
    }

    [Fact]
    public void A_shared_set_may_change_under_its_readers()
    {
        var set = new ConcurrentSortedSet<int>([3, 1, 2]);
        foreach (var item in set) set.Remove(item - 1);
        Assert.Equal((1, 0), (set.RemoveAll([3, 4]), set.Count));
    }

    [Fact]
    public void Only_a_whole_array_is_given_out_without_copying()
    {
        var bytes = new byte[] { 1, 2, 3 };
        Assert.Same(bytes, bytes.AsMemory().ToMarshalArray());
        Assert.Equal([2, 3], bytes.AsMemory(1).ToMarshalArray());
    }

    [Fact]
    public void The_log_of_the_client_is_silent_until_it_is_asked_for()
    {
        var log = GrpcLogger.Instance;
        log.LogError("Queue", "unheard");
        Assert.Empty(Errors);
        (log.logEnabled, log.filterLogType) = (true, LogLevel.Warning);
        try
        {
            log.Log("Queue", 1.5);
            log.LogWarning("Queue", "{braces}");
            log.LogFormat(LogLevel.Assert, "{0} of {1}", "one", "two");
            Assert.Equal(
                [(LogLevel.Warning, "[gRPC]Queue: {braces}"), (LogLevel.Assert, "[gRPC]one of two")], Errors.Select(entry => (entry.Level, entry.Message)));
        }
        finally
        {
            (log.logEnabled, log.filterLogType) = (false, LogLevel.Info);
        }
    }

    [Fact]
    public void Texts_are_unpacked_or_empty()
    {
        var packed = GZipUtil.CompressFromUtf8String("한글 text");
        Assert.Equal("한글 text", GZipUtil.DecompressToUtf8String(packed));
        Assert.Equal("", GZipUtil.DecompressToUtf8String(Encoding.UTF8.GetBytes("not packed")));
        Assert.Equal("", GZipUtil.DecompressToUtf8String(packed.AsMemory(0, 6)));
        Assert.Equal("", GZipUtil.DecompressToUtf8String((byte[]?)null));
    }
}
