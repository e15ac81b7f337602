namespace Brasswick.SpecData.Velmo;

/// <summary>The stores that the game is sold in.</summary>
public enum SpecPlatform
{
    Google = 0,
    Apple = 1,
    Amazon = 2,
    OneStore = 3,
}
