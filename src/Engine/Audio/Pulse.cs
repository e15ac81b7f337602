namespace Engine;

/// <summary>A short, even shake of the device.</summary>
/// <param name="Amplitude">Strength, 0 to 1.</param>
/// <param name="Frequency">From dull 0 to sharp 1.</param>
public readonly record struct Pulse(float Amplitude, float Frequency, float Seconds);
