using System.Runtime.CompilerServices;

namespace Content.Tests.Interface;

public sealed class SampleTests
{
    [Fact]
    public void The_sample_of_the_readme_is_the_one_that_is_built()
    {
        string root = Path.GetFullPath("../../..", Path.GetDirectoryName(Here())!);
        string built = File.ReadAllText(Path.Combine(root, "src/Content/Interface/FirstWindow.cs")).Replace("\n        ", "\n");
        string shown = File.ReadAllText(Path.Combine(root, "README.md")).Split("```csharp\n")[1].Split("```")[0];
        Assert.Contains(shown, built);
    }

    static string Here([CallerFilePath] string path = "") => path;
}
