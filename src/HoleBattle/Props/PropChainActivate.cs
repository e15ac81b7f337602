using Engine;

namespace Dunnick.HoleBattle;

/// <summary>Toys that go together: those below this object, and whatever stands on them. When one of them is set going, all are.</summary>
sealed class PropChainActivate : Component
{
    protected override void OnStart() => AddChild();

    /// <summary>Links all that stand there now.</summary>
    public void AddChild()
    {
        var props = Object.GetAllBelow<PropBehaviour>();
        if (props.Count == 0) return;
        var box = props.Select(prop => prop.Picture.Bounds).Aggregate((all, one) => all.Join(one));
        PropBehaviour[] chain = [.. props.Union(InGameManager.Battle!.Map.Props.Where(prop => StandsOn(box, prop)))];
        foreach (var prop in chain)
            foreach (var other in chain)
                if (other != prop) prop.AddChainActivatedProp(other);
    }

    static bool StandsOn(Bounds box, PropBehaviour prop)
    {
        var place = prop.Transform.Position;
        return place.X >= box.Min.X && place.X <= box.Max.X && place.Z >= box.Min.Z && place.Z <= box.Max.Z && place.Y > box.Centre.Y;
    }
}
