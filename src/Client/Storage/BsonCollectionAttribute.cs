namespace Brasswick.gRPC;

/// <summary>Names the collection that holds the records of a class.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class BsonCollectionAttribute(string? name) : Attribute
{
    public string? Name { get; } = name;
}
