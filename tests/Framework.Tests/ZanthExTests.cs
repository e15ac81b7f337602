using Brasswick.Utility;
using Engine;
using Zanth.Utils;

/// <summary>The framework's helpers for times, enumerations and texts.</summary>
public class ZanthExTests
{
    enum Step { First, Second, Third }

    [Flags] enum Marks { None, Red, Blue, Green = 4 }

    [Flags] enum Groups : ulong { None, Shop, Quest, All = ulong.MaxValue }

    sealed class Counted : Zanth.Pattern.Singleton<Counted>
    {
        public static int Made;
        public Counted() => Interlocked.Increment(ref Made);
    }

    [Fact]
    public void Unix_times_are_cut_towards_the_epoch()
    {
        Assert.Equal(0, DateTime.UnixEpoch.AddSeconds(0.9).ToUnixTimestamp());
        Assert.Equal(0, DateTime.UnixEpoch.AddSeconds(-0.5).ToUnixTimestamp());
        Assert.Equal(1, DateTime.UnixEpoch.AddDays(1).ToDays());
        Assert.Equal((ZanthEx.UnixZeroToDate(), DateTimeKind.Utc), (0.ToDate(), 0L.ToDate().Kind));
    }

    [Fact]
    public void Days_and_weeks_pass_at_midnight()
    {
        var wednesday = new DateTime(2025, 3, 5, 23, 59, 0);
        Assert.True(wednesday.HasDatePassed(wednesday.AddMinutes(2)));
        Assert.False(wednesday.IsPastNextWeek(new DateTime(2025, 3, 9, 23, 59, 0)));
        Assert.True(wednesday.IsPastNextWeek(new DateTime(2025, 3, 10)));
        Assert.False(new DateTime(2025, 3, 10).IsPastNextWeek(new DateTime(2025, 3, 16, 23, 59, 59)));
    }

    [Fact]
    public void Enumerations_step_flag_and_read()
    {
        Assert.Equal((Step.Third, Step.First), (Step.Third.Next(), Step.Third.NextLoop()));
        Assert.Equal((Step.First, Step.Third), (Step.First.Prev(), Step.First.PrevLoop()));
        Assert.True(Marks.Red.IsFlagSet(Marks.None));
        Assert.False(Marks.Red.IsFlagSet(Marks.Red | Marks.Blue));
        Assert.Equal(Marks.Blue, Marks.Red.ToggleFlag(Marks.Red | Marks.Blue));
        Assert.Equal(Marks.Green, Marks.Green.SetFlag(Marks.Blue).ClearFlag(Marks.Blue));
        Assert.Equal((true, Groups.Quest), (Groups.All.IsFlagSet(Groups.Shop), Groups.All.ClearFlag(Groups.All.ToggleFlag(Groups.Quest))));
        Assert.Equal(("Red, Green", "9"), ((Marks.Red | Marks.Green).ToEnumString(), ((Step)9).ToEnumString()));
        Assert.True(new[] { " Second", "2" }.TryParseToEnums<Step>(out var steps));
        Assert.Equal([Step.Second, Step.Third], steps!);
        Assert.False(new[] { "Second", "second" }.TryParseToEnums<Step>(out steps));
        Assert.Null(steps);
    }

    [Theory]
    [InlineData("a.b.c", "c")]
    [InlineData("a.", "")]
    [InlineData("abc", "abc")]
    [InlineData(null, "")]
    public void The_last_scope_follows_the_last_separator(string? text, string expected) => Assert.Equal(expected, text.GetLastScope('.'));

    [Theory]
    [InlineData("")]
    [InlineData("마루 à la carte")]
    public void Texts_survive_packing(string text) => Assert.Equal(text, text.CompressToGzipBase64().DecompressFromGzipBase64());

    [Fact]
    public void Packed_data_that_breaks_off_or_exceeds_the_limit_is_refused()
    {
        var packed = Gzip.Pack(new byte[1000]);
        Assert.Equal(1000, Gzip.Unpack(packed, 1000).Length);
        Assert.Throws<InvalidDataException>(() => Gzip.Unpack(packed, 999));
        Assert.Throws<InvalidDataException>(() => Gzip.Unpack(packed[..^9]));
    }

    [Fact]
    public void A_singleton_is_made_once_whoever_asks_first()
    {
        Assert.False(Zanth.Pattern.Singleton<Counted>.IsCreated());
        Parallel.For(0, 64, _ => Assert.NotNull(Counted.Inst));
        Assert.Equal(1, Counted.Made);
    }

    [Fact]
    public void Packing_failures_are_logged_unless_the_text_is_no_base64()
    {
        List<LogEntry> errors = [];
        void Keep(LogEntry entry) => errors.Add(entry);
        Log.Written += Keep;
        Assert.Equal("", StringCompressionHelper.Decompress(StringCompressionHelper.Compress("")));
        Assert.Throws<FormatException>(() => StringCompressionHelper.Decompress("?"));
        Assert.Empty(errors);
        Assert.Throws<InvalidDataException>(() => StringCompressionHelper.Decompress("AAAA"));
        Log.Written -= Keep;
        Assert.Equal(LogLevel.Error, Assert.Single(errors).Level);
    }

    [Theory]
    [InlineData("a[b]c", "[", "]", "b")]
    [InlineData("a[]c", "[", "]", "")]
    [InlineData("]a[", "[", "]", null)]
    [InlineData("a", "[", "]", null)]
    [InlineData("abc", "ab", "bc", null)]
    [InlineData("abc", "", "a", null)]
    public void Text_is_cut_out_between_two_marks(string total, string prev, string next, string? expected)
    {
        Assert.Equal(expected != null, TechUtility.TryGetBetweenString(total, prev, next, out var result));
        Assert.Equal(expected ?? "", result);
    }

    [Fact]
    public void Addresses_are_joined_and_maps_converted()
    {
        Assert.Equal("http://a/b/", TechUtility.CombineUrl("http://a//", "/b/"));
        Assert.True(TechUtility.TryConvertToDictionary(new Dictionary<string, int> { ["Second"] = 5 }, out Dictionary<Step, int> steps));
        Assert.Equal(5, steps[Step.Second]);
        Assert.False(TechUtility.TryConvertToDictionary(new Dictionary<int, int> { [0] = 1, [7] = 2 }, out steps));
        Assert.Equal([Step.First], steps.Keys);
    }

    [Fact]
    public void Trees_are_walked_one_generation_after_the_other()
    {
        var root = new SceneObject("root") { new SceneObject("a") { new SceneObject("deep") }, new SceneObject("b") }.Transform;
        List<string> names = [];
        root.ForEachChildIncludeSelf(one => names.Add(one.Object.Name), recursively: true);
        Assert.Equal(["root", "a", "b", "deep"], names);
        names.Clear();
        root.ForEachChild(one =>
        {
            names.Add(one.Object.Name);
            return one.Object.Name != "b";
        }, recursively: true);
        Assert.Equal(["a", "b"], names);
        Assert.Equal("deep", root.FindGameObject("a/deep")?.Name);
    }
}
