namespace Engine.Tests;

public sealed class StorageTests : EngineTest, IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("engine-").FullName;

    public StorageTests() => AppPaths.Data = folder;

    public void Dispose()
    {
        AppPaths.ReleaseData();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Preferences_read_at_once_and_survive_a_restart()
    {
        Preferences.Set("volume", .5f);
        Preferences.Set("stage", 12);
        Preferences.Set("name", "Жук 토끼");
        Assert.Equal(12, Preferences.Get("stage", 0));
        Frame();
        Preferences.Forget();
        Assert.Equal(.5f, Preferences.Get("volume", 1f));
        Assert.Equal("Жук 토끼", Preferences.Get("name", ""));
        Assert.Equal("none", Preferences.Get("stage", "none"));
        Preferences.Delete("stage");
        Assert.False(Preferences.Has("stage"));
        Assert.Single(Directory.GetFiles(folder));
    }

    [Fact]
    public void A_damaged_file_costs_the_settings_but_not_the_start()
    {
        File.WriteAllText(Path.Combine(folder, "preferences.json"), "{\"a\":");
        Assert.Equal(3, Preferences.Get("a", 3));
        Assert.Single(Errors);
    }

    [Fact]
    public void A_folder_has_one_game_at_a_time()
    {
        Assert.True(AppPaths.ClaimData());
        Assert.Throws<IOException>(() => new FileStream(Path.Combine(folder, "in-use"), FileMode.Open, FileAccess.Write, FileShare.None));
        AppPaths.ReleaseData();
        Assert.True(AppPaths.ClaimData());
    }
}
