/*
 * Decides by its type which class a prop gets: a table maps the special types to constructors, and
 * all others become normal props.
 */
namespace Dunnick.InGame.Prop;

/// <summary>Which props do something else than go into the rack.</summary>
static class PropKinds
{
    static readonly Dictionary<PropType, Func<PropParts, PropBase>> special = new()
    {
        [PropType.Booster_Rocket] = parts => new InGameRocketProp(parts),
        [PropType.Booster_Rocket_AD] = parts => new InGameRocketProp(parts) { rocketType = Effects.RocketType.Ad },
        [PropType.Booster_Time] = parts => new InGameSandglassProp(parts),
        [PropType.Ticket_1] = parts => new InGameChallengeProp(parts),
        [PropType.Ticket_2] = parts => new InGameChallengeProp(parts),
        [PropType.Ticket_3] = parts => new InGameChallengeProp(parts),
        [PropType.Ticket_4] = parts => new InGameChallengeProp(parts),
    };

    /// <summary>
    /// A new array on each call, so changing it leaves the table alone.
    /// </summary>
    public static PropType[] Special => [.. special.Keys];

    /// <summary>
    /// Ticket_2 gives an InGameChallengeProp; a type without an entry yields null here and so falls
    /// through to InGameNormalProp.
    /// </summary>
    public static PropBase Make(PropParts parts) => special.GetValueOrDefault(parts.Type)?.Invoke(parts) ?? new InGameNormalProp(parts);
}
