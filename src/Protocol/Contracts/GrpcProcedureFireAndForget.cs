namespace Brasswick.gRPC;

/// <summary>Marks requests whose answer nobody waits for.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class GrpcProcedureFireAndForget : Attribute;
