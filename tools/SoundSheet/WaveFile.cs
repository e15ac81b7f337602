/*
 * Streams a clip to disk as 16-bit PCM, header first, since the sample count already gives each
 * size.
 */
using System.Runtime.InteropServices;

namespace SoundSheet;

/// <summary>Writes clips as files that any player opens.</summary>
static class WaveFile
{
    public static void Write(string path, SoundClip clip)
    {
        using var file = new BinaryWriter(File.Create(path));
        // Length covers all channels together, so only frame multiplies by Channels: stereo gives
        // 4 bytes.
        int bytes = clip.Samples.Length * 2, frame = clip.Channels * 2;
        file.Write("RIFF"u8);
        // Counts what follows this field: 44 header bytes less 8.
        file.Write(36 + bytes);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)clip.Channels);
        file.Write(clip.Rate);
        file.Write(clip.Rate * frame);
        file.Write((short)frame);
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(bytes);
        file.Write(MemoryMarshal.AsBytes<short>(clip.Samples));
    }
}
