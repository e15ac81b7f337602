namespace Engine;

/// <summary>Where a sound is played: many at once on the first, one each on the others.</summary>
public enum SoundChannel { Default, Music, Ambience }
