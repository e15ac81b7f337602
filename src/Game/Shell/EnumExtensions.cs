namespace Dunnick.Common;

/// <summary>What the reward tables' special props are on the field.</summary>
public static class EnumExtensions
{
    public static PropType ToPropType(this eSpecialProp prop) => prop switch
    {
        eSpecialProp.Special_Bomb or eSpecialProp.Special_Lightning => PropType.Booster_Rocket,
        eSpecialProp.Special_Clock => PropType.Booster_Time,
        _ => PropType.None,
    };
}
