namespace Content.Sound.Synth;

/// <summary>Something that changes while a sound lasts: a volume or a frequency at progress 0 … 1.</summary>
public delegate double Curve(double progress);
