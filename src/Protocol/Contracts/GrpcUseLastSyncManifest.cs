namespace Brasswick.gRPC;

/// <summary>Marks requests that repeat the sync manifest of the call before them.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class GrpcUseLastSyncManifest : Attribute;
