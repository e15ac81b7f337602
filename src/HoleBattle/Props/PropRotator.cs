using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>A turntable: the toys below it circle around it. One that the hole or a blast has got stays where it is.</summary>
sealed class PropRotator : Component
{
    PropBehaviour[] props = [];
    Vector3 middle;

    /// <summary>Degrees a second.</summary>
    public float speed { get; init; } = 30;

    public bool clockWise { get; init; } = true;

    protected override void OnStart()
    {
        middle = Transform.Position;
        props = [.. Object.GetAllBelow<PropBehaviour>()];
        foreach (var prop in props) prop.Rigidbody.IsKinematic = true;
    }

    protected override void OnUpdate()
    {
        foreach (var prop in props)
            if (prop is { IsGone: false, IsActiveted: false, IsEaten: false }) Turn(prop, middle, clockWise ? speed : -speed);
    }

    /// <summary>Turns a toy around a place, as far as it gets in this frame.</summary>
    /// <param name="speed">Degrees a second; below 0 to the left.</param>
    public static void Turn(PropBehaviour prop, Vector3 middle, float speed)
    {
        var turn = Angles.ToRotation(0, speed * Time.Delta, 0);
        var place = prop.Transform.Position;
        var axis = middle with { Y = place.Y };
        prop.Transform.SetPose(axis + Vector3.Transform(place - axis, turn), turn * prop.Transform.Rotation);
    }
}
