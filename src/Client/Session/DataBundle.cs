using Brasswick.Radu;
using Engine;
using Radu.Velmo.V1;

namespace Brasswick.gRPC;

/// <summary>Keeps the record of the signed-in user in a file that only this user can read. Sessions live in memory alone.</summary>
public sealed class DataBundle : IDataBundle
{
    readonly LocalData _localData = new(new LocalDataJsonSerializer());

    public static string LocalDataPath => Path.Combine(AppPaths.Data, "auth_local_data_v2.dat");

    public AuthLocalData AuthLocalData { get; private set; } = new();

    public AuthenticateData AuthenticateData => AuthLocalData.AuthenticateData;

    public void SetAuthenticateData(AuthenticateData authenticateData) => AuthLocalData.SetAuthenticateData(authenticateData);

    public void LoadOrCreate()
    {
        AuthLocalData = _localData.Load<AuthLocalData>(LocalDataPath) ?? new AuthLocalData();
        AuthenticateData.SessionId = "";
    }

    public void SaveAuthLocalData()
    {
        var withoutSession = AuthenticateData.Clone();
        withoutSession.SessionId = "";
        _localData.Save(
            new AuthLocalData
            {
                AuthenticateData = withoutSession,
                AuthDataListForAutoLogin = AuthLocalData.AuthDataListForAutoLogin,
                ServerSyncRequired = AuthLocalData.ServerSyncRequired,
            },
            LocalDataPath);
    }

    public void Delete() => _localData.Delete(LocalDataPath);
}
