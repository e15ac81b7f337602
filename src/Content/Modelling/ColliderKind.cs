namespace Content.Modelling;

/// <summary>The simple body that stands in for a mesh in the physics.</summary>
public enum ColliderKind { Sphere, Capsule, Cylinder, Box, Hull }
