using Engine;
using SkiaSharp;
using Zanth.Module;
using Zanth.Utils;

/// <summary>Screenshots, developer settings and marks.</summary>
public sealed class PlatformTests : EngineTest, IDisposable
{
    public PlatformTests() => AppPaths.Data = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(AppPaths.Data, recursive: true);

    [Fact]
    public async Task A_screenshot_reports_whether_its_file_was_written()
    {
        var camera = SceneObject.Create("camera").Add<Screenshot>();
        var widget = new Widget(At.BottomLeft(200, 100, 10, 20));
        new Widget(At.Centre(1080, 1920)) { widget }.With(new Canvas()).Place();
        Assert.False(await camera.TryTakeScreenshotAsync(null));
        Assert.True(await Take());
        using (var picture = SKBitmap.Decode(Screenshot.GetScreenshotPath())) Assert.Equal((200, 100), (picture.Width, picture.Height));

        File.Delete(Screenshot.GetScreenshotPath());
        Directory.CreateDirectory(Screenshot.GetScreenshotPath());
        Assert.False(await Take());
        Assert.True(camera.IsFinish());
        Assert.Single(Errors);

        async Task<bool> Take()
        {
            var taken = camera.TryTakeScreenshotAsync(widget.Rect);
            Assert.False(camera.IsFinish());
            while (!taken.IsCompleted) Frame();
            return await taken;
        }
    }

    [Fact]
    public void Developers_switches_count_in_development_builds_alone()
    {
        Assets.Register("UserConfig", () => new UserConfig { 튜토리얼_끄기 = true, 로컬_레벨_로드 = true, 카메라_거리_증가량 = 2 });
        var config = UserConfig.Inst;
        Assert.Equal((true, true, false), (config.TutorialOff, config.IsLoadLocalLevel, config.IsLoadLocalSpec));
        Application.IsDevelopment = false;
        Assert.Equal((false, false, 2), (config.TutorialOff, config.IsLoadLocalLevel, config.CameraDistance));
    }

    [Fact]
    public void The_log_colours_its_lines()
    {
        List<string> lines = [];
        void Keep(LogEntry entry) => lines.Add(entry.Message);
        Log.Written += Keep;
        zanth.LogColor("hot", new Colour(255, 0, 0));
        zanth.LogColorFormat("{0}", null, 5);
        Log.Written -= Keep;
        Assert.Equal(["<color='#FF0000FF'>hot</color>", "<color=yellow>5</color>"], lines);
    }
}
