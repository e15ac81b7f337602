namespace Brasswick.gRPC;

/// <summary>A flag that a call takes along and its caller reads afterwards.</summary>
public sealed class BoolWrapper
{
    public bool Value;
}
