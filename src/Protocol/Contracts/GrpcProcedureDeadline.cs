namespace Brasswick.gRPC;

/// <summary>Gives requests a deadline of their own, in seconds.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class GrpcProcedureDeadline(double deadline) : Attribute
{
    public double Deadline { get; } = deadline;
}
