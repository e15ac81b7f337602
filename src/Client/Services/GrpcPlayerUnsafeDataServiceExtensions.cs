using Brasswick.gRPC;
using Radu.Velmo.V1;

namespace Radu.gRPC;

/// <summary>Reads the player's record.</summary>
public static class GrpcPlayerUnsafeDataServiceExtensions
{
    /// <summary>The record's JSON text; empty when it cannot be read.</summary>
    public static string GetData(this PlayerUnsafeDataGet playerData) => GZipUtil.DecompressToUtf8String(playerData.Data.Memory);
}
