using System.Text;
using Brasswick.Network;
using Engine;
using SkiaSharp;
using Zanth.Module;
using Zanth.Utils;
using WebRequest = Brasswick.Network.WebRequest;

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
        TakeOut("screenshot.png");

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

    [Theory]
    [InlineData("Rate", null, false)]
    [InlineData("RequestFails", "RequestReviewFlow error", true)]
    [InlineData("LaunchFails", "LaunchReviewFlow error", true)]
    public void Without_the_stores_window_its_page_opens(string answer, string? error, bool opens)
    {
        InAppReview.StoreHost = "https://store.example";
        Links.Allow(InAppReview.StoreHost);
        Review.Answers.Answer(answer);
        var ended = 0;
        new InAppReview().RequestReview(() => ended++);
        Frames(5);
        Assert.Equal(1, ended);
        Assert.Equal(opens ? 1 : 0, Links.Opened.Count);
        if (error != null) Assert.StartsWith(error, Assert.Single(Errors).Message);
    }

    [Fact]
    public void Updates_end_whether_they_come_or_fail()
    {
        var update = SceneObject.Create("update").Add<InAppUpdate>();
        StoreUpdate.Known.Answer("Available");
        update.CheckFlexibleUpdate();
        for (int i = 0; i < 7; i++) Frame(.1);
        Assert.True(update.IsValidFlexibleUpdate);
        Assert.InRange(update.FlexibleUpdateProgress, .3f, .9f);
        for (int i = 0; i < 9; i++) Frame(.1);
        Assert.Equal((false, 1f), (update.IsValidFlexibleUpdate, update.FlexibleUpdateProgress));

        StoreUpdate.Downloads.Answer("Fails");
        update.CheckFlexibleUpdate();
        for (int i = 0; i < 16; i++) Frame(.1);
        Assert.Equal((false, 0f), (update.IsValidFlexibleUpdate, update.FlexibleUpdateProgress));
        Assert.Equal("The download has ended early.", Assert.Single(Errors).Message);

        update.CheckImmediateUpdate();
        for (int i = 0; i < 4; i++) Frame(.1);
        Assert.True(update.IsValidImmediateUpdate);
        for (int i = 0; i < 12; i++) Frame(.1);
        Assert.False(update.IsValidImmediateUpdate);
    }

    [Fact]
    public async Task Web_requests_send_json_and_answer_failures_too()
    {
        using var server = WebListener.Start(call =>
        {
            bool isLong = call.Request.RawUrl == "/long";
            call.Response.StatusCode = isLong ? 200 : 500;
            var body = new StreamReader(call.Request.InputStream).ReadToEnd();
            var answer = $"{call.Request.Headers["token"]} {call.Request.Headers["empty"] ?? "none"} {body}";
            call.Response.Close(Encoding.UTF8.GetBytes(answer.PadRight(isLong ? 100_000 : 0)), false);
        }, out string address);
        var posted = await Finish(WebRequest.Post(address, null, new Dictionary<string, string> { ["token"] = "t", ["empty"] = "" }));
        Assert.Equal(new ResponsePost(false, 500, "t none {}"), posted);
        var got = await Finish(WebRequest.Get(address));
        Assert.Equal((false, 500, null, ""), (got.Success, got.ResponseCode, got.Data, got.Text));
        Assert.Null((await Finish(WebRequest.GetTexture(address))).Texture);
        Assert.Equal(100_000, (await Finish(WebRequest.Get(address + "long"))).Data?.Length);
        Assert.Equal(100_000, (await Finish(WebRequest.Post(address + "long", null))).Text.Length);

        // What is not done when it is awaited comes back in a frame, and nobody here would run one.
        T Finish<T>(T work) where T : Task
        {
            while (!work.IsCompleted) Frame();
            return work;
        }
    }
}
