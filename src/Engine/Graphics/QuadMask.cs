using System.Numerics;

namespace Engine;

/// <summary>A picture through whose opacity others are seen; made by <see cref="QuadBatch.MaskOf"/>.</summary>
public readonly record struct QuadMask(Texture Picture, Vector4 Part, Vector3 FromX, Vector3 FromY, Vector3 From);
