namespace Dunnick.InGame.Effects;

[Flags]
public enum PreBoosterType
{
    Rocket = 1,
    Time = 2,
}
