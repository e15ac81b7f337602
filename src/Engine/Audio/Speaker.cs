using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>
/// The machine's loudspeaker, when it has one. Should its sound server end while the game runs, sounds run their course unheard.
/// `SDL_AUDIO_DRIVER=disk` writes what would be heard into a file instead, 32-bit floats in stereo; `SDL_AUDIO_DISK_OUTPUT_FILE` names it.
/// </summary>
static unsafe class Speaker
{
    static readonly float[] stretch = new float[2 * 1024];
    static SDL_AudioStream* stream;

    public static bool IsOpen => stream != null;

    /// <summary>Whether the machine had anything to be heard on, be it in use by another program.</summary>
    public static bool HasDevice { get; private set; }

    public static void Open()
    {
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO); // the second time SDL must look for devices anew, or it may not choose any
        if (!HasSound || !SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return;
        HasDevice = SDL_GetAudioDeviceName(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK) != null;
        var form = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &form, &Fill, 0);
        if (stream != null) SDL_ResumeAudioStreamDevice(stream);
    }

    /// <summary>Asked first because the sound libraries of a Linux machine without any complain for pages.</summary>
    static bool HasSound => !OperatingSystem.IsLinux() || Directory.Exists("/dev/snd")
        || Environment.GetEnvironmentVariable("SDL_AUDIO_DRIVER") != null
        || Environment.GetEnvironmentVariable("PULSE_SERVER") != null
        || File.Exists(Path.Combine(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "", "pulse/native"));

    public static void Close()
    {
        if (!IsOpen) return;
        SDL_DestroyAudioStream(stream);
        stream = null;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    /// <summary>Called on the loudspeaker's own thread whenever it runs short.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(nint _, SDL_AudioStream* into, int missingBytes, int allBytes)
    {
        for (int missing = (missingBytes + sizeof(float) - 1) / sizeof(float); missing > 0; missing -= stretch.Length)
        {
            var part = stretch.AsSpan(0, Math.Min(stretch.Length, (missing + 1) / 2 * 2));
            Audio.Mixer.Mix(part);
            fixed (float* samples = part) SDL_PutAudioStreamData(into, (nint)samples, part.Length * sizeof(float));
        }
    }
}
