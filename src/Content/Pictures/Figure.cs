using System.Numerics;
using Content.Modelling;

namespace Content.Pictures;

/// <summary>One toy in a picture and where it stands.</summary>
public readonly record struct Figure(ToyMesh Mesh, Matrix4x4 Pose);
