using Newtonsoft.Json;
using Radu.Velmo.V1;

namespace Brasswick.gRPC;

/// <summary>The record of the signed-in user. Whoever has the accounts in it can sign in as that user: they are never logged.</summary>
public sealed class AuthLocalData
{
    [JsonProperty("ad")]
    public AuthenticateData AuthenticateData { get; set; } = new();

    [JsonProperty("ads")]
    public List<AuthData> AuthDataListForAutoLogin { get; set; } = [];

    /// <summary>Whether the next start must hear from the server before the game begins.</summary>
    [JsonProperty("ssr")]
    public bool ServerSyncRequired { get; set; } = true;

    public void SetAuthenticateData(AuthenticateData authenticateData) => AuthenticateData = authenticateData;

    public void Add(AuthData authData) => AuthDataListForAutoLogin.Add(authData);

    public void ClearAndAddAll(IList<AuthData> authDataList)
    {
        AuthDataListForAutoLogin.Clear();
        AuthDataListForAutoLogin.AddRange(authDataList);
    }

    public bool IsExist(AuthPlatform authPlatform) => AuthDataListForAutoLogin.Exists(account => account.Platform == authPlatform);

    /// <summary>With a company's account or as a guest; the phones' own game centres don't count.</summary>
    public bool IsLoggedInAny() => AuthDataListForAutoLogin.Exists(
        account => account.Platform is AuthPlatform.Google or AuthPlatform.Apple or AuthPlatform.Facebook or AuthPlatform.Guest);

    public bool IsServerSyncRequired() => ServerSyncRequired;

    public void SetServerSyncRequired(bool isRequired) => ServerSyncRequired = isRequired;
}
