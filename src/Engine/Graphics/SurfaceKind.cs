namespace Engine;

/// <summary>How a surface takes the light: shaded, with a mirror like metal, or shining by itself.</summary>
public enum SurfaceKind : byte { Plain, Metal, Glow }
