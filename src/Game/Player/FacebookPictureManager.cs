using Brasswick.gRPC;
using Engine;
using KR315.gRPC.Velmo;
using Radu.Velmo.V1;
using Zanth.Module;
using Zanth.Pattern;
using PlayerInfo = Vov.PlayerInfo;

/// <summary>Pictures of players: everybody's come from the picture store, and the player's own gets there from the social network.</summary>
public sealed class FacebookPictureManager : Singleton<FacebookPictureManager>
{
    const int Tries = 3;

    /// <summary>Seconds that the network, its login and the server may take each. A player who has just signed in waits for them.</summary>
    const float Patience = 10, LoginPatience = 3;

    /// <summary>Downloads by source id, those under way included. A failed one may be tried again.</summary>
    readonly Dictionary<string, Task<Sprite?>> pictures = [];

    /// <summary>The next start may be another player's.</summary>
    static FacebookPictureManager() => StaticState.OnReset(() =>
    {
        if (IsCreated()) Inst.MySourceId = "";
    });

    /// <summary>Where the picture store is; empty when there is none.</summary>
    public static string Store { get; set; } = "";

    /// <summary>The own picture has been looked up.</summary>
    public Relay OnMyFacebookProfileUpdated { get; } = new();

    /// <summary>Names the own picture in the store; empty until it is known.</summary>
    public string MySourceId { get; private set; } = "";

    public static bool IsAuthFacebook => Session.IsLinked(AuthPlatform.Facebook);

    public bool HasMyProfilePicture => pictures.GetValueOrDefault(MySourceId) is { IsCompletedSuccessfully: true, Result: not null };

    static GrpcManager Session => GrpcManager.Instance;

    static bool IsServerThere => NetworkUtility.IsConnected() && !Session.IsFakeSession;

    /// <summary>Looks up the own picture and fetches it.</summary>
    /// <param name="canRetry">Uploads it when the server has none.</param>
    /// <param name="canAsk">A player who has to log in at the social network for that is asked to.</param>
    public async Task GetMyProfileFromServer(bool canRetry, bool canAsk = false)
    {
        var player = PDManager.Data.Info;
        if (!IsAuthFacebook) return;
        await Wait.Until(() => IsServerThere || IsGone(player));
        var response = await Session.CustomUserProfile.GetAsync(new());
        if (response.IsError || IsGone(player)) return;
        MySourceId = response.Profile?.SourceId ?? "";
        if (canRetry && MySourceId == "")
        {
            player.DisableUploadProfilePicture();
            await UploadMyProfileToServer(canAsk);
            return;
        }
        await GetProfilePictureFromServer(MySourceId);
        OnMyFacebookProfileUpdated.Dispatch();
    }

    /// <summary>Brings the own picture from the social network to the store. What does not succeed now is tried again another day.</summary>
    public async Task UploadMyProfileToServer(bool canAsk = false)
    {
        var player = PDManager.Data.Info;
        if (!IsAuthFacebook || !await Within(Patience, () => IsServerThere) || !await IsLoggedIn(canAsk) || IsGone(player)) return;
        if (!player.IsUploadProfilePicture)
        {
            if (await GetMyProfilePicture() is not { } address || IsGone(player)) return;
            if ((await Session.CustomUserProfile.UploadAsync(new() { ImageUrl = address })).IsError || IsGone(player)) return;
            player.EnableUploadProfilePicture(TimeSystem.Inst.CurrentUnixTimestampUtc10);
            PDManager.SaveImmediately();
        }
        if (IsServerThere) await GetMyProfileFromServer(canRetry: false);
        else GetMyProfileFromServer(canRetry: false).RunAlone(); // once the network is back; whoever signs in doesn't wait for that
    }

    /// <summary>A picture of the store; null when it can't be had now.</summary>
    public async Task<Sprite?> GetProfilePictureFromServer(string sourceId)
    {
        if (!NetworkUtility.IsConnected() || sourceId is "" or "." or ".." || Store == "") return null; // dots lead out of the store's folder
        if (!pictures.TryGetValue(sourceId, out var picture)) pictures[sourceId] = picture = Download(sourceId);
        if (await picture is { } found) return found;
        pictures.Remove(sourceId);
        return null;
    }

    static async Task<Sprite?> Download(string sourceId)
    {
        var answer = await Web.Get($"{Store}/velmo/{Uri.EscapeDataString(sourceId)}", Web.LongestPicture);
        if (answer.Succeeded && answer.ToRoundTexture() is { } texture) return new Sprite(texture);
        Log.Error($"Image download failed: {answer.Status}");
        return null;
    }

    /// <summary>The network gets a moment to remember the player.</summary>
    static async Task<bool> IsLoggedIn(bool canAsk)
    {
        if (!await Within(Patience, () => SocialNetwork.IsInitialized)) return false;
        return await Within(LoginPatience, () => SocialNetwork.IsLoggedIn) || (canAsk && await SocialNetwork.LogIn("public_profile"));
    }

    /// <summary>The address of the own picture in the social network.</summary>
    static async Task<string?> GetMyProfilePicture()
    {
        for (int i = 0; i < Tries; i++)
        {
            var (error, data) = await SocialNetwork.Get("/me/picture?type=large&redirect=false");
            if (error == null) return (string?)data?["data"]?["url"];
            Log.Error($"FacebookPictureManager::Failed to get profile picture: {error}");
            await Wait.RealSeconds(1);
        }
        return null;
    }

    /// <summary>The game has started anew meanwhile, perhaps for another player.</summary>
    static bool IsGone(PlayerInfo player) => PDManager.Data.Info != player;

    static async Task<bool> Within(float seconds, Func<bool> condition)
    {
        double end = Time.Real + seconds;
        await Wait.Until(() => condition() || Time.Real >= end);
        return condition();
    }
}
