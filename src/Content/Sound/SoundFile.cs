namespace Content.Sound;

/// <summary>Sounds as they are kept on disk.</summary>
static class SoundFile
{
    public static void Write(SoundItem item, BinaryWriter writer)
    {
        writer.Write(item.Category);
        writer.Write(item.Volume);
        writer.Write(item.Vary);
        writer.Write(item.Voices);
        writer.Write(item.Clips.Length);
        writer.Write(item.MusicShare);
        writer.Write(item.Phrases);
        foreach (var clip in item.Clips)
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

    public static SoundItem Read(string id, BinaryReader reader)
    {
        var item = new SoundItem(
            id, reader.ReadString(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadInt32(), new SoundClip[reader.ReadInt32()],
            reader.ReadSingle())
        { Phrases = reader.ReadInt32() };
        for (int i = 0; i < item.Clips.Length; i++)
        {
            int length = reader.ReadInt32(), channels = reader.ReadInt32(), rate = reader.ReadInt32();
            bool loop = reader.ReadBoolean();
            item.Clips[i] = new(id, PackedSamples.Unpack(reader.ReadBytes(reader.ReadInt32()), length, channels), channels, rate, loop);
        }
        return item;
    }
}
