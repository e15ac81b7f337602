using Radu.Velmo.V1;

namespace Brasswick.gRPC;

/// <summary>The result codes of the framework's services. The game adds its own.</summary>
public partial class GrpcResponseStatusCodeCore : IGrpcResponseStatusCode
{
    public virtual string GetDescription(uint code) =>
        code == 0 ? "Undefined" : Contains(code) ? $"Velmo_{(VelmoResponseStatus)code}" : "Unknown";

    public virtual bool Contains(uint code) => code != 0 && Enum.IsDefined((VelmoResponseStatus)code);
}
