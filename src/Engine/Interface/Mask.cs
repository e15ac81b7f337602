namespace Engine;

/// <summary>Shows the widget's children only inside its own rectangle; touches outside don't reach them either.</summary>
public sealed class Mask : Component;
