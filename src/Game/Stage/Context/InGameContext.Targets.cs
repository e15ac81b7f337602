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
    public List<InGameNormalProp> GetAbleToTargetProps(int groupCount)
    {
        var props = AllProps!.FindAll(prop => !prop.IsDestroyed);
        GlobalRandom!.Shuffle(props);
        var groups = props.GroupBy(prop => prop.PropType).SelectMany(kind => kind.OrderBy(prop => prop.IsInField).Chunk(Triple)).ToList();
        GlobalRandom!.Shuffle(groups);
        var best = groups.OrderBy(group => group[0].IsMissionProp).ThenByDescending(group => group.Count(prop => prop.IsInField));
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

    /// <summary>Adds exactly this many props of a kind from the field, or none at all.</summary>
    public bool FindRandomTargetsInField(PropType propType, int count, List<InGameNormalProp> resultProps)
    {
        var found = AllProps!.FindAll(prop => prop.PropType == propType && prop.IsInField && !prop.IsDestroyed);
        if (found.Count < count) return false;
        GlobalRandom!.Shuffle(found);
        resultProps.AddRange(found.Take(count));
        return true;
    }
}
