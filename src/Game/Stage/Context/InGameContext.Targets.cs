using Dunnick.Common;
using Dunnick.InGame.Prop;

namespace Dunnick.InGame;

/// <content>Which props are worth taking next: asked by hints, rockets and the vacuum.</content>
public sealed partial class InGameContext
{
    const int Triple = Slot.InGameSlotController.Triple;

    /// <summary>
    /// Groups of three of a kind, all groups when fewer are there than asked for. Kinds that no mission asks for come first, then groups that lie
    /// mostly in the field.
    /// </summary>
    public List<InGameNormalProp> GetAbleToTargetProps(int groupCount) => BestGroups(groupCount, static prop => prop.IsInField ? 1 : 0);

    /// <summary>Such a group for the player to take: what lies free in the field comes first.</summary>
    public List<InGameNormalProp> GetHintedProps()
    {
        HashSet<InGameNormalProp> free = [.. AllProps!.Where(LiesFree)];
        return BestGroups(1, prop => free.Contains(prop) ? 0 : prop.IsInField ? 1 : 2);
    }

    /// <param name="order">Says which of a kind form its first groups, and which groups are better when they are equal otherwise: low ones.</param>
    List<InGameNormalProp> BestGroups(int groupCount, Func<InGameNormalProp, int> order)
    {
        var props = AllProps!.FindAll(prop => !prop.IsDestroyed);
        GlobalRandom!.Shuffle(props);
        var groups = props.GroupBy(prop => prop.PropType).SelectMany(kind => kind.OrderBy(order).Chunk(Triple)).ToList();
        GlobalRandom!.Shuffle(groups);
        var best = groups.OrderBy(group => group[0].IsMissionProp).ThenByDescending(group => group.Count(prop => prop.IsInField)).ThenBy(group => group.Sum(order));
        return [.. (groupCount > 0 ? best.Take(groupCount) : best).SelectMany(group => group)];
    }

    /// <summary>Up to three props of an open mission, those in the field first; false when none lies in the field.</summary>
    public bool GetMissionProps(List<InGameNormalProp> ret)
    {
        ret.Clear();
        var open = Missions!.Where(mission => !mission.IsComplete).ToArray();
        if (open.Length == 0) return false;
        var wanted = open[GlobalRandom!.Next(open.Length)].PropType;
        var props = AllProps!.FindAll(prop => prop.PropType == wanted && !prop.IsDestroyed);
        var inField = props.FindAll(prop => prop.IsInField);
        if (inField.Count == 0) return false;
        var others = props.FindAll(prop => !prop.IsInField);
        GlobalRandom.Shuffle(inField);
        GlobalRandom.Shuffle(others);
        ret.AddRange(inField.Concat(others).Take(Triple));
        return true;
    }

    /// <summary>The player sees its middle, and can take it.</summary>
    public static bool LiesFree(InGameNormalProp prop) =>
        prop is { IsInField: true, IsIdle: true } && Touch.TouchManager.Inst.LiesFree(prop, prop.Transform.Position);

    /// <summary>Adds exactly this many props of a kind from the field, or none at all. Those that lie free come first.</summary>
    public bool FindRandomTargetsInField(PropType propType, int count, List<InGameNormalProp> resultProps)
    {
        var found = AllProps!.FindAll(prop => prop.PropType == propType && prop.IsInField && !prop.IsDestroyed);
        if (found.Count < count) return false;
        GlobalRandom!.Shuffle(found);
        resultProps.AddRange(found.OrderByDescending(LiesFree).Take(count));
        return true;
    }
}
