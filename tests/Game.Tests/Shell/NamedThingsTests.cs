using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Brasswick.gRPC;
using Content.Interface;
using Engine;
using KR315.gRPC.Velmo;
using Radu.Velmo.V1;

/// <summary>Code and tables name texts, pictures and shop cards by words that no compiler checks.</summary>
public partial class NamedThingsTests : EngineTest
{
    public NamedThingsTests() => Assert.True(GameStart.LoadOwnData());

    [Fact]
    public void Every_text_that_code_asks_for_is_written()
    {
        string source = Path.GetFullPath(Path.Combine(Path.GetDirectoryName(Here())!, "../../../src"));
        var missing =
            from file in Directory.GetFiles(source, "*.cs", SearchOption.AllDirectories)
            where !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}")
            from Match text in Asked().Matches(File.ReadAllText(file))
            where !SpecDataManager.Inst.HasLocalizeKey(text.Groups[1].Value)
            select $"{Path.GetFileName(file)}: {text.Groups[1].Value}";
        Assert.Empty(missing);
    }

    [Fact]
    public void Every_picture_and_card_that_the_tables_name_can_be_shown()
    {
        var tables = Facade.Spec.Tables;
        var types = typeof(ShopCard_Coin).Assembly.GetTypes().Select(type => type.Name).ToHashSet();
        string[] pictures =
        [
            .. tables.ServerItem.All.Select(item => item.icon), .. tables.TProfile.All.Select(profile => profile.resource_name),
            .. tables.TStageTheme.All.Where(pack => pack.coming_soon == 0).Select(pack => $"UI_Pack_{pack.theme}"),
        ];
        Assert.All(pictures, picture => Assert.True(picture == "" || ArtCatalogue.Find(picture) != null, picture));
        Assert.All(tables.TShopInfo.All.Select(card => card.prefab_name).Where(card => card != ""), card => Assert.Contains(card, types));
    }

    /// <summary>Without its words, players would read the key of a refusal; without its code on the client's side, a general sentence.</summary>
    [Fact]
    public void Every_refusal_is_known_and_has_its_words()
    {
        IGrpcResponseStatusCode known = new GrpcResponseStatusCode();
        var nameless =
            from type in typeof(VelmoResponseStatus).Assembly.GetTypes()
            where type.IsEnum && (type.Name.EndsWith("ErrorCode") || type == typeof(VelmoResponseStatus))
            from Enum name in Enum.GetValues(type)
            let code = Convert.ToUInt32(name)
            where code != 0 && !(known.Contains(code) && SpecDataManager.Inst.HasLocalizeKey(known.GetMessageKey(code)))
            select known.Contains(code) ? known.GetMessageKey(code) : $"{name}";
        Assert.Empty(nameless);
    }

    static string Here([CallerFilePath] string path = "") => path;

    [GeneratedRegex(@"""(\w+)""\.Localize")]
    private static partial Regex Asked();
}
