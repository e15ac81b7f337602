using System.Numerics;
using Engine;

/// <summary>How a level editor draws the place where the player starts.</summary>
public sealed class StartPointHandles : Component
{
    public Colour solidDiskColor, wireDiskColor, textColor;
    public float solidDiskRadius, wireDiskRadius, wireDiskThickness;
    public Vector3 textPositionOffset;
    public bool displayText, useTextVariable;
    public string text = "";
}
