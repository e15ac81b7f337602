using System.Text;
using Brasswick.SpecData.Velmo;
using Brasswick.SpecData.Velmo.Generator;
using LiteDB;

/// <summary>The small parts around the shipped design database.</summary>
public class SpecDatabaseTests
{
    [Fact]
    public void Packed_texts_unpack_and_anything_else_is_empty()
    {
        Assert.Equal("abc", GZipUtil.DecompressToUtf8String(GZipUtil.CompressFromUtf8String("abc")));
        var empty = GZipUtil.CompressFromUtf8String("");
        Assert.Equal([0, 0, 0, 0], empty[^4..]);

        var cut = GZipUtil.CompressFromUtf8String(new string('x', 5000) + "é")[..20];
        // The last four bytes claim a size; a negative or a huge one must do no harm.
        var boastful = GZipUtil.CompressFromUtf8String("abc");
        boastful[^1] = 0xFF;
        foreach (var data in new[] { null, empty, [0x1F], Encoding.UTF8.GetBytes("{}"), cut, GZipUtil.CompressFromUtf8String("abc")[..^10], boastful })
            Assert.Equal("", GZipUtil.DecompressToUtf8String(data));
        Assert.Throws<ArgumentOutOfRangeException>(() => GZipUtil.DecompressToUtf8String([1, 2], 1, 2));
    }

    [Fact]
    public void Of_two_design_documents_A_is_the_newer()
    {
        using var database = new LiteDatabase(new MemoryStream(), new BsonMapper { EnumAsInteger = true });
        var sets = database.GetCollection<DBSpecInfo>();
        void Add(uint version) => sets.Insert(new DBSpecInfo
        {
            Environment = SpecEnvironment.Prod,
            Type = SpecType.Game,
            SubType = "Google",
            Version = version,
            BinaryData = GZipUtil.CompressFromUtf8String($"v{version}"),
        });
        uint Version(SpecGameAb ab) => sets.GetSpecGameAbVersion(SpecEnvironment.Prod, SpecPlatform.Google, ab);

        Add(9);
        Assert.Equal((0u, 0u), (Version(SpecGameAb.SpecA), Version(SpecGameAb.SpecB)));
        Assert.Null(sets.GetSpecGameAb(SpecEnvironment.Prod, SpecPlatform.Google, SpecGameAb.SpecA));
        Add(7);
        Assert.Equal((9u, 7u), (Version(SpecGameAb.SpecA), Version(SpecGameAb.SpecB)));
        Assert.Equal("v7", sets.GetSpecGameAb(SpecEnvironment.Prod, SpecPlatform.Google, SpecGameAb.SpecB));
    }

    [Fact]
    public void Member_names_are_read_exactly()
    {
        Assert.Equal(eItemMainType.BUNDLE, SpecDataEnumHelper.Parse<eItemMainType>("BUNDLE"));
        foreach (var text in new[] { "bundle", "7", "", "INFO, BUNDLE" }) Assert.Null(SpecDataEnumHelper.Parse<eItemMainType>(text));
        Assert.Equal([eItemMainType.INFO, eItemMainType.POINT, eItemMainType.INFO], SpecDataEnumHelper.Parse<eItemMainType>(["INFO", "x", "POINT", "INFO"]));
    }
}
