using System.Numerics;
using Engine;

namespace Dunnick.InGame.Prop;

/// <summary>What every prop is put together from.</summary>
/// <param name="Picture">What grows and rises under a finger, while the body stays as it is.</param>
/// <param name="Pose">How it lies in the rack, in degrees.</param>
/// <param name="SizeInSlot">How large it is there.</param>
public sealed record PropParts(
    PropType Type, MeshRenderer Renderer, Body Body, Collider Collider, Transform Picture, Lift Lift, Vector3 Pose, float SizeInSlot, string TouchSound);
