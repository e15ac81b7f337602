using Brasswick.Radu;
using Engine;
using Radu.Velmo.V1;

namespace Brasswick.gRPC;

/// <summary>
/// Keeps the record of the signed-in user in a file that only this user can read. Whoever plays as a guest has nothing else to sign in
/// with, so there is a second file for the day when the first is damaged. Sessions live in memory alone.
/// </summary>
public sealed class DataBundle : IDataBundle
{
    readonly LocalData _localData = new(new LocalDataJsonSerializer());

    public static string LocalDataPath => Path.Combine(AppPaths.Data, "auth_local_data_v2.dat");

    static string CopyPath => Path.ChangeExtension(LocalDataPath, ".copy.dat");

    public AuthLocalData AuthLocalData { get; private set; } = new();

    public AuthenticateData AuthenticateData => AuthLocalData.AuthenticateData;

    public void SetAuthenticateData(AuthenticateData authenticateData) => AuthLocalData.SetAuthenticateData(authenticateData);

    public void LoadOrCreate()
    {
        AuthLocalData = Load(LocalDataPath) ?? Load(CopyPath) ?? new AuthLocalData();
        AuthenticateData.SessionId = "";
        if (AuthLocalData.AuthDataListForAutoLogin.Count > 0 && !(File.Exists(LocalDataPath) && File.Exists(CopyPath))) SaveAuthLocalData();
    }

    AuthLocalData? Load(string path)
    {
        var data = _localData.Load<AuthLocalData>(path);
        if (data == null) DamagedFile.SetAside(path);
        return data;
    }

    public void SaveAuthLocalData()
    {
        var withoutSession = AuthenticateData.Clone();
        withoutSession.SessionId = "";
        var record = new AuthLocalData
        {
            AuthenticateData = withoutSession,
            AuthDataListForAutoLogin = AuthLocalData.AuthDataListForAutoLogin,
            ServerSyncRequired = AuthLocalData.ServerSyncRequired,
        };
        _localData.Save(record, LocalDataPath);
        _localData.Save(record, CopyPath);
    }

    public void Delete()
    {
        _localData.Delete(LocalDataPath);
        _localData.Delete(CopyPath);
    }
}
