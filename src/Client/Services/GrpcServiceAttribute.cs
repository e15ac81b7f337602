namespace Brasswick.gRPC;

/// <summary>Marks a service client and names the generated client below it.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class GrpcServiceAttribute(Type serviceType) : Attribute
{
    public Type ServiceType { get; } = serviceType;
}
