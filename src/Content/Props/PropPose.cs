namespace Content.Props;

/// <summary>How a prop rests, and with it how it is turned in the rack and on its icon.</summary>
public enum PropPose
{
    /// <summary>Stands upright, its front towards the player.</summary>
    Upright,
    /// <summary>Lies flat, its telling side up and its top away from the player.</summary>
    Flat,
    /// <summary>Lies flat and is shown aslant: long things.</summary>
    Diagonal,
}
