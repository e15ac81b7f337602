namespace Content.Sound;

/// <summary>
/// What is played under one id. `Volume` brings the clips, which are stored as loud as they can be, to their place in the mix;
/// `Vary` is how much the pitch may differ each time, as a part of it. One of the clips is taken, never the same twice running.
/// </summary>
public sealed record SoundItem(string Id, string Category, float Volume, float Vary, int Voices, SoundClip[] Clips)
{
    internal void Write(BinaryWriter writer)
    {
        writer.Write(Category);
        writer.Write(Volume);
        writer.Write(Vary);
        writer.Write(Voices);
        writer.Write(Clips.Length);
        foreach (var clip in Clips)
        {
            writer.Write(clip.Samples.Length);
            writer.Write(clip.Channels);
            writer.Write(clip.Rate);
            writer.Write(clip.Loop);
            byte[] packed = PackedSamples.Pack(clip.Samples, clip.Channels);
            writer.Write(packed.Length);
            writer.Write(packed);
        }
    }

    internal static SoundItem Read(string id, BinaryReader reader)
    {
        var item = new SoundItem(
            id, reader.ReadString(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadInt32(), new SoundClip[reader.ReadInt32()]);
        for (int i = 0; i < item.Clips.Length; i++)
        {
            int length = reader.ReadInt32(), channels = reader.ReadInt32(), rate = reader.ReadInt32();
            bool loop = reader.ReadBoolean();
            item.Clips[i] = new(id, PackedSamples.Unpack(reader.ReadBytes(reader.ReadInt32()), length, channels), channels, rate, loop);
        }
        return item;
    }
}
