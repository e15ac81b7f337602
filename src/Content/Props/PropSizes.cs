namespace Content.Props;

/// <summary>What the sizes mean in the world.</summary>
public static class PropSizes
{
    /// <summary>The longest side in world units; field, rack and placement are laid out for these lengths.</summary>
    public static float Length(this PropSize size) => size switch { PropSize.S => 1.2f, PropSize.M => 1.7f, _ => 2.2f };
}
