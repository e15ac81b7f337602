namespace Content.Sound;

/// <summary>
/// What is played under one id. `Volume` brings the clips, which are stored as loud as they can be, to their place in the mix;
/// `Vary` is how much the pitch may differ each time; one of the clips is taken, never the same twice running.
/// </summary>
public sealed record SoundItem(string Id, string Category, float Volume, float Vary, int Voices, SoundClip[] Clips);
