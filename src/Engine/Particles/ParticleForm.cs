namespace Engine;

/// <summary>Where particles are born.</summary>
public enum ParticleForm
{
    /// <summary>Anywhere in the ball, or in the ellipse when one side is 0.</summary>
    Ball,

    /// <summary>Only on its surface, or on the rim of the ellipse.</summary>
    Shell,
    Box,
}
