namespace Engine;

/// <summary>The finish at one corner of a mesh; gloss goes from 0 (chalk) to 255 (wet).</summary>
public readonly record struct Surface(byte Gloss, SurfaceKind Kind = SurfaceKind.Plain);
