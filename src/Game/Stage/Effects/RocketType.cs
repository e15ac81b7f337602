namespace Dunnick.InGame.Effects;

public enum RocketType
{
    Default,
    /// <summary>The golden one that an advert brings.</summary>
    Ad,
}
