namespace Engine;

/// <summary>Finished 16-bit sound; stereo samples alternate left and right.</summary>
public sealed record SoundClip(string Id, short[] Samples, int Channels, int Rate, bool Loop)
{
    public float Seconds => (float)Samples.Length / Channels / Rate;
}
