namespace Engine;

/// <summary>
/// What is played under one id. <paramref name="Volume"/> brings the clips, which are stored as loud as they can be, to their place in the mix;
/// <paramref name="Vary"/> is how much the pitch may differ each time, as a part of it. One of the clips is taken, never the same twice running.
/// </summary>
/// <param name="Voices">How many may sound at once.</param>
/// <param name="MusicShare">What is left of the music's volume while this sounds: 1 is all.</param>
public sealed record SoundItem(string Id, string Category, float Volume, float Vary, int Voices, SoundClip[] Clips, float MusicShare = 1)
{
    /// <summary>A clip may begin with any of so many equally long phrases; each of them is taken like a clip of its own.</summary>
    public int Phrases { get; init; } = 1;
}
