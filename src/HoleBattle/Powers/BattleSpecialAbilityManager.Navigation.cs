using Engine;

namespace Dunnick.HoleBattle;

// Brackets around everything that is asked for, and pins at the edge of the picture that point to the nearest.
sealed partial class BattleSpecialAbilityManager
{
    /// <summary>Pins are handed out until there are so many; the last round is finished.</summary>
    const int EnoughArrows = 10;

    readonly List<UINavigationLockOn> lockOns = [];
    readonly List<UINavigationArrow> arrows = [];

    public void StartNavigation(float duration)
    {
        Helper.Magnifier.SwingInto(_hole).RunAlone();
        navigation.Start(duration, life =>
        {
            PropBehaviour[] wanted = [.. Battle.Map.Props.Where(prop => Battle.Missions.ContainsKey(prop.Prop.propId) && !prop.IsEaten)];
            foreach (var prop in wanted) lockOns.Add(InGameUI.Inst.Mark<UINavigationLockOn>(prop));
            PointTo(wanted, life).RunAlone();
            return FlushNavigationIcons;
        }, Helper.SwingSeconds);
    }

    public void FlushNavigationIcons()
    {
        foreach (var sign in (UINavigationSign[])[.. lockOns, .. arrows]) sign.Object.Destroy();
        lockOns.Clear();
        arrows.Clear();
    }

    async Task PointTo(PropBehaviour[] wanted, CancellationToken life)
    {
        while (true)
        {
            Drop(lockOns, sign => sign.Prop.IsGone || sign.Prop.IsEaten);
            var place = _hole.Transform.Position;
            var chosen = Nominate(wanted.Where(prop => !prop.IsGone && !prop.IsEaten).GroupBy(prop => prop.Prop.propId)
                .Select(alike => alike.OrderBy(prop => System.Numerics.Vector3.DistanceSquared(prop.Transform.Position, place)).ToArray()));
            Drop(arrows, sign => !chosen.Contains(sign.Prop));
            foreach (var prop in chosen)
                if (!arrows.Exists(sign => sign.Prop == prop)) arrows.Add(InGameUI.Inst.Mark<UINavigationArrow>(prop));
            await Wait.NextFrame(life);
        }
    }

    /// <summary>In turns the nearest of each kind, until there are enough.</summary>
    /// <param name="kinds">Each with its nearest first.</param>
    internal static IReadOnlyList<T> Nominate<T>(IEnumerable<T[]> kinds)
    {
        List<T> chosen = [];
        var lists = kinds.ToArray();
        for (int round = 0; chosen.Count < EnoughArrows && lists.Any(list => list.Length > round); round++)
            chosen.AddRange(lists.Where(list => list.Length > round).Select(list => list[round]));
        return chosen;
    }

    static void Drop<T>(List<T> signs, Predicate<T> isOver) where T : UINavigationSign
    {
        foreach (var sign in signs.FindAll(isOver)) sign.Object.Destroy();
        signs.RemoveAll(isOver);
    }
}
