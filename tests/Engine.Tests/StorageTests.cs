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
        TakeOut("JsonException");
    }

    [Fact]
    public void A_disk_that_refuses_is_asked_again_after_seconds_and_named_once()
    {
        string place = Path.Combine(folder, "preferences.json");
        Directory.CreateDirectory(place);
        Preferences.Set("volume", 1);
        Frames(1200);
        TakeOut("preferences.json");
        Directory.Delete(place);
        Frame();
        Assert.False(File.Exists(place));
        Frames(300);
        Assert.True(File.Exists(place));
    }

    [Theory]
    [InlineData("file")]
    [InlineData("file/below")]
    public void A_data_folder_that_can_be_none_ends_the_start_with_a_code(string name)
    {
        File.WriteAllText(Path.Combine(folder, "file"), "");
        Assert.Equal(Host.CannotStart, Host.Run(new() { Windowless = true, DataFolder = Path.Combine(folder, name) }, () => Assert.Fail("It began.")));
    }

    [Fact]
    public void The_log_of_the_last_run_lies_in_its_folder()
    {
        foreach (string what in (string[])["first", "second"])
            Host.Run(new() { Windowless = true, DataFolder = folder }, () =>
            {
                Log.Info(what);
                Application.Quit();
            });
        string log = File.ReadAllText(Path.Combine(folder, "log.txt"));
        Assert.Contains("second", log);
        Assert.DoesNotContain("first", log);
    }

    [Fact]
    public void The_log_tells_when_something_went_wrong_and_why()
    {
        string path = Path.Combine(folder, "log.txt");
        Log.KeepIn(path);
        Log.Exception(new TypeInitializationException("Shelf", new FormatException("\"Gn\" is no number")));
        Log.KeepIn(null);
        TakeOut("Shelf");
        Assert.Matches("""^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d(.|\n)*"Gn" is no number""", File.ReadAllText(path));
    }

    [Fact]
    public void A_log_that_gets_long_goes_on_in_a_new_file()
    {
        string path = Path.Combine(folder, "log.txt");
        Log.KeepIn(path);
        for (int entry = 0; entry < 100; entry++) Log.Info(new string('.', 100_000) + entry);
        Log.KeepIn(null);
        Assert.EndsWith(".99", File.ReadAllText(path).TrimEnd());
        Assert.All(Directory.GetFiles(folder, "log.txt*"), file => Assert.InRange(new FileInfo(file).Length, 1, 4_300_000));
        Log.KeepIn(path);
        Log.KeepIn(null);
        Assert.Equal([path], Directory.GetFiles(folder, "log.txt*")); // nothing of an earlier run
    }

    [Fact]
    public void A_folder_has_one_game_at_a_time()
    {
        Assert.True(AppPaths.ClaimData());
        Assert.Throws<IOException>(() => new FileStream(Path.Combine(folder, "in-use"), FileMode.Open, FileAccess.Write, FileShare.None));
        AppPaths.ReleaseData();
        using (new FileStream(AppPaths.Log, FileMode.Create, FileAccess.Write, FileShare.None)) Assert.True(AppPaths.ClaimData());
        AppPaths.ReleaseData();
        // What else can't be read must not pass for missing.
        using (new FileStream(Path.Combine(folder, "any"), FileMode.Create, FileAccess.Write, FileShare.None)) Assert.False(AppPaths.ClaimData());
        Assert.True(AppPaths.ClaimData());
    }

    [Fact]
    public void A_disk_that_does_not_tell_its_room_is_not_full()
    {
        AppPaths.Data = Path.Combine(folder, "gone");
        Directory.Delete(AppPaths.Data);
        Assert.False(AppPaths.IsFull);
    }

    [Fact]
    public void What_a_crash_has_left_half_written_goes_with_the_next_start()
    {
        foreach (string name in (string[])["preferences.json", "preferences.json.7.unfinished"]) File.WriteAllText(Path.Combine(folder, name), "{");
        Assert.True(AppPaths.ClaimData());
        Assert.Equal(["in-use", "preferences.json"], Directory.GetFiles(folder).Select(Path.GetFileName).Order());
    }
}
