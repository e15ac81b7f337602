using Radu.Velmo.V1;

namespace Brasswick.gRPC;

/// <summary>What the device remembers about the signed-in user.</summary>
public interface IDataBundle
{
    AuthenticateData AuthenticateData { get; }
    AuthLocalData AuthLocalData { get; }

    /// <summary>In memory only, until the next save.</summary>
    void SetAuthenticateData(AuthenticateData authenticateData);

    void LoadOrCreate();
    void SaveAuthLocalData();
    void Delete();
}
