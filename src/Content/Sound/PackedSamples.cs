using System.IO.Compression;
using System.Runtime.CompilerServices;
using Content.Modelling;

namespace Content.Sound;

/// <summary>
/// Samples at about half their size. Sound runs on nearly straight, so only how far each sample misses the line through the last two
/// is kept: small numbers, whose high bytes, mostly 0, stand apart from the low ones.
/// </summary>
static class PackedSamples
{
    [MethodImpl(Speed.Hot)]
    public static byte[] Pack(short[] samples, int channels)
    {
        var bytes = new byte[samples.Length * 2];
        for (int i = 0; i < samples.Length; i++)
        {
            int miss = (short)(samples[i] - Line(samples, i, channels)), folded = (miss << 1) ^ (miss >> 31);
            (bytes[i], bytes[samples.Length + i]) = ((byte)(folded >> 8), (byte)folded);
        }
        using var packed = new MemoryStream();
        using (var deflate = new DeflateStream(packed, CompressionLevel.Fastest)) deflate.Write(bytes);
        return packed.ToArray();
    }

    [MethodImpl(Speed.Hot)]
    public static short[] Unpack(byte[] packed, int length, int channels)
    {
        var bytes = new byte[length * 2];
        using (var inflate = new DeflateStream(new MemoryStream(packed), CompressionMode.Decompress)) inflate.ReadExactly(bytes);
        var samples = new short[length];
        for (int i = 0; i < length; i++)
        {
            int folded = bytes[i] << 8 | bytes[length + i];
            samples[i] = (short)(Line(samples, i, channels) + ((folded >> 1) ^ -(folded & 1)));
        }
        return samples;
    }

    static int Line(short[] samples, int i, int channels) =>
        i < 2 * channels ? 0 : 2 * samples[i - channels] - samples[i - 2 * channels];
}
