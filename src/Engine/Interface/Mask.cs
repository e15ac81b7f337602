namespace Engine;

/// <summary>Shows the widget's children only inside its own rectangle; touches outside don't reach them either.</summary>
public sealed class Mask : Component
{
    /// <summary>
    /// Shows them only through the picture of the widget's own image, as far as that is opaque. Such masks don't add up, and a picture that would be
    /// sliced is stretched as a whole.
    /// </summary>
    public bool TakesShape { get; init; }
}
