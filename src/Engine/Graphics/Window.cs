using System.Diagnostics;
using System.Runtime.InteropServices;
using Raylib_cs;
using SkiaSharp;
using static Raylib_cs.Raylib;

namespace Engine;

/// <summary>The system's window with its picture. Only there when the host has one.</summary>
static partial class Window
{
    static long lastPresented;

    public static bool ShouldClose { get; private set; }
    public static bool IsHidden => IsWindowMinimized() || IsWindowHidden();
    public static bool IsFocused => IsWindowFocused();

    /// <summary>Whether the processor does a graphics card's work. Mesa's and Chromium's drivers for that go by these names.</summary>
    public static bool IsDrawnBySoftware =>
        Device.Graphics.Name is var name && (name.Contains("llvmpipe") || name.Contains("softpipe") || name.Contains("SwiftShader"));

    public static void Open(HostOptions options)
    {
        if (OperatingSystem.IsLinux()) KeepMemory();
        SetTraceLogLevel(TraceLogLevel.Warning);
        SetConfigFlags(ConfigFlags.ResizableWindow);
        var (width, height) = options.Size ?? (0, 0);
        InitWindow(Math.Max(width, 540), Math.Max(height, 960), options.Title);
        if (!IsWindowReady()) throw new InvalidOperationException("No window could be opened: is there a display with OpenGL 3.3?");
        SetExitKey(KeyboardKey.Null); // Escape is the game's back key
        if (options.Size == null)
        {
            int monitor = GetCurrentMonitor();
            height = (int)(GetMonitorHeight(monitor) * .9f);
            SetWindowSize(height * 9 / 16, height);
            SetWindowPosition((GetMonitorWidth(monitor) - height * 9 / 16) / 2, (GetMonitorHeight(monitor) - height) / 2);
        }
        else SetWindowSize(width, height);
        if (options.FullScreen) ToggleBorderlessWindowed();
        if (options.Icon is { } icon) SetIcon(icon);
        PollInputEvents();
        Screen.SetWindow(GetRenderWidth(), GetRenderHeight());
        Screen.DotsPerInch = 96 * GetWindowScaleDPI().X;
    }

    /// <summary>
    /// Software rendering takes and frees its working memory in every frame. By default most of it would go back to the system each time, and that
    /// takes as long as the drawing itself.
    /// </summary>
    static void KeepMemory()
    {
        const int trimThreshold = -1, topPad = -2, mapThreshold = -3, megabyte = 1 << 20;
        SetAllocation(mapThreshold, 32 * megabyte);
        SetAllocation(trimThreshold, 1024 * megabyte);
        SetAllocation(topPad, 64 * megabyte);
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetAllocation(int parameter, int value);

    /// <summary>
    /// Takes in what the player has done. A button that goes down and up between two calls is never seen, so slow frames call this several times.
    /// </summary>
    public static void ReadEvents()
    {
        PollInputEvents();
        ShouldClose |= WindowShouldClose();
        if (IsHidden) return;
        Screen.SetWindow(GetRenderWidth(), GetRenderHeight());
        ReadMouse();
        ReadKeys();
    }

    /// <summary>The left button is the first finger.</summary>
    static void ReadMouse()
    {
        var place = Screen.FromWindow(GetMousePosition(), GetScreenHeight());
        if (IsMouseButtonPressed(MouseButton.Left)) Touches.Press(0, place);
        if (IsMouseButtonDown(MouseButton.Left)) Touches.Move(0, place);
        if (IsMouseButtonReleased(MouseButton.Left)) Touches.Release(0, place);
    }

    static void ReadKeys()
    {
        if (IsKeyPressed(KeyboardKey.Escape)) Keys.PressBack();
        if (IsKeyPressed(KeyboardKey.Enter) || IsKeyPressed(KeyboardKey.KpEnter)) Keys.PressEnter();
        if (IsKeyPressed(KeyboardKey.Backspace) || IsKeyPressedRepeat(KeyboardKey.Backspace)) Keys.PressErase();
        for (int letter = GetCharPressed(); letter != 0; letter = GetCharPressed()) Keys.Type(char.ConvertFromUtf32(letter));
    }

    /// <summary>Shows the finished picture and waits until the next one is due.</summary>
    public static void Present()
    {
        Rlgl.DrawRenderBatchActive();
        SwapScreenBuffer();
        double frame = 1.0 / Application.TargetFrameRate;
        while (frame - Stopwatch.GetElapsedTime(lastPresented).TotalSeconds is var left and > 0)
        {
            ReadEvents();
            WaitTime(Math.Min(left, .005));
        }
        lastPresented = Stopwatch.GetTimestamp();
    }

    static unsafe void SetIcon(Art icon)
    {
        using var small = icon.Draw(128 / icon.Width);
        using var plain = new SKBitmap(new SKImageInfo(small.Width, small.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        small.PeekPixels().ReadPixels(plain.Info, plain.GetPixels(), plain.RowBytes);
        SetWindowIcon(new()
        {
            Data = (void*)plain.GetPixels(), Width = plain.Width, Height = plain.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8,
        });
    }

    public static void Close() => CloseWindow();
}
