using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

/// <summary>A folder of the game may use those before it, never those after it.</summary>
public partial class FolderTests
{
    static readonly string[] order =
    [
        "Analytics", "Shell", "Session", "Player", "Tutorials", "Adverts", "Shop", "Account", "Social", "Events", "Stage", "Lobby",
        "Boot",
    ];

    [Fact]
    public void No_folder_uses_a_later_one()
    {
        string game = Path.GetFullPath(Path.Combine(Path.GetDirectoryName(Here())!, "../../src/Game"));
        var files = Directory.GetFiles(game, "*.cs", SearchOption.AllDirectories)
            .Select(file => (Name: Path.GetRelativePath(game, file).Replace('\\', '/'), Code: Unspoken().Replace(File.ReadAllText(file), "")))
            .Where(file => file.Name.Contains('/') && !file.Name.StartsWith("obj/") && !file.Name.StartsWith("bin/"))
            .Select(file => (file.Name, file.Code, Place: Array.IndexOf(order, file.Name.Split('/')[0])))
            .ToList();
        Assert.Empty(files.Where(file => file.Place < 0).Select(file => $"{file.Name} lies in a folder without a place in the order"));

        // A class in several parts belongs to the first folder that has one.
        var homes = files.SelectMany(file => Declared().Matches(file.Code).Select(type => (Type: type.Groups[1].Value, file.Place)))
            .GroupBy(type => type.Type).ToDictionary(type => type.Key, type => type.Min(part => part.Place));
        var wrong =
            from file in files
            where !file.Name.EndsWith("Showcase.cs") // shows a thing where the player will see it
            from name in Used().Matches(file.Code).Select(word => word.Value).Distinct()
            let home = homes.GetValueOrDefault(name, -1)
            where home > file.Place
            select $"{file.Name} uses {name} of {order[home]}";
        Assert.True(!wrong.Any(), string.Join('\n', wrong));
    }

    static string Here([CallerFilePath] string path = "") => path;

    [GeneratedRegex("""//.*|"(\\.|[^"\\\n])*"|/\*[\s\S]*?\*/""")]
    private static partial Regex Unspoken();

    [GeneratedRegex(@"^(?:(?:public|internal|sealed|static|abstract|partial|readonly|ref) )*(?:class|struct|interface|enum|record(?: struct)?) (\w+)", RegexOptions.Multiline)]
    private static partial Regex Declared();

    /// <summary>Names that stand for a type: no members, no parameters, no assigned properties.</summary>
    [GeneratedRegex(@"(?<![\w.])[A-Z]\w+(?!\w|:| =[^=>]| \{ get)")]
    private static partial Regex Used();
}
