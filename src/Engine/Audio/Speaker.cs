using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Engine;

/// <summary>The machine's loudspeaker, when it has one.</summary>
static unsafe class Speaker
{
    static AudioStream stream;

    public static bool IsOpen { get; private set; }

    public static void Open()
    {
        if (!HasSound) return;
        InitAudioDevice();
        if (!IsAudioDeviceReady()) return;
        stream = LoadAudioStream(Mixer.Rate, sizeof(float) * 8, 2);
        SetAudioStreamCallback(stream, &Fill);
        PlayAudioStream(stream);
        IsOpen = true;
    }

    /// <summary>Asked first because the sound libraries of a Linux machine without any complain for pages.</summary>
    static bool HasSound => !OperatingSystem.IsLinux() || Directory.Exists("/dev/snd")
        || Environment.GetEnvironmentVariable("PULSE_SERVER") != null
        || File.Exists(Path.Combine(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "", "pulse/native"));

    public static void Close()
    {
        if (!IsOpen) return;
        IsOpen = false;
        UnloadAudioStream(stream);
        CloseAudioDevice();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* buffer, uint frames) => Audio.Mixer.Mix(new(buffer, (int)frames * 2));
}
