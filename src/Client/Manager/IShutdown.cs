namespace Brasswick.gRPC;

/// <summary>A part of the client that lives for one run.</summary>
public interface IShutdown
{
    void Shutdown(GrpcShutdown type);
}
