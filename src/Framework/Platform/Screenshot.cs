using Engine;

namespace Zanth.Module;

/// <summary>Saves what the screen shows, one picture at a time.</summary>
public sealed class Screenshot : Component
{
    public const string ScreenshotName = "screenshot.png", ScreenshotNameFull = "screenshot_full.png";

    bool _isFinish;

    /// <summary>Whether the last capture has ended.</summary>
    public bool IsFinish() => _isFinish;

    public static string GetScreenshotPath() => Path.Combine(AppPaths.Data, ScreenshotName);
    public static string GetFullScreenshotPath() => Path.Combine(AppPaths.Data, ScreenshotNameFull);

    /// <summary>Saves the part that a widget covers; true once the file is written.</summary>
    public async Task<bool> TryTakeScreenshotAsync(UIRect? areaUiElement)
    {
        if (!areaUiElement) return false;
        _isFinish = false;
        try
        {
            await Picture.Save(GetScreenshotPath(), areaUiElement);
            return true;
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
            return false;
        }
        finally { _isFinish = true; }
    }

    public static void TakeScreenshot() => Picture.Save(GetFullScreenshotPath()).RunAlone();
}
