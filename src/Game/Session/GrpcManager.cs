using System.Globalization;
using System.Text.Json.Nodes;
using Brasswick.gRPC;
using Engine;
using Radu.Velmo.V1;
using Zanth.Module;

namespace KR315.gRPC.Velmo;

/// <summary>The game's one session with its server, and the way to each of its services. It outlives the soft restart, which starts it anew.</summary>
public sealed partial class GrpcManager : GrpcManagerBase
{
    const int SecurePort = 443;

    /// <summary>For a game without any server.</summary>
    static readonly Task<string> nowhere = Task.FromResult("localhost:1");

    static GrpcManager? instance;

    static GrpcManager() => StaticState.OnReset(() => (instance, Address) = (null, nowhere), outlivesRestart: true);

    GrpcManager()
    {
        Dump.Member("items", TellItems);
        LanguageManager.UserId = () => Uid;
    }

    public static GrpcManager Instance => instance ??= new();

    /// <summary>Where the server is, as HOST:PORT. The game's own takes a moment to start.</summary>
    public static Task<string> Address { get; set; } = nowhere;

    /// <summary>Seconds that the server has for an answer. A session begins with this and may change its own.</summary>
    internal static double Patience { get; set; } = 5;

    public GrpcAttendanceService Attendance { get; private set; } = null!;
    public GrpcChatService Chat { get; private set; } = null!;
    public GrpcCheatService Cheat { get; private set; } = null!;
    public GrpcCompetitionService Competition { get; private set; } = null!;
    public GrpcCustomGuildService CustomGuild { get; private set; } = null!;
    public GrpcCustomUserProfileService CustomUserProfile { get; private set; } = null!;
    public GrpcDeepLinkService DeepLink { get; private set; } = null!;
    public GrpcJetpackFlyingService JetpackFlying { get; private set; } = null!;
    public GrpcMainStageService MainStage { get; private set; } = null!;
    public GrpcPlayerDataService PlayerData { get; private set; } = null!;
    public GrpcPlayerRankingService PlayerRanking { get; private set; } = null!;
    public GrpcRaceService Race { get; private set; } = null!;
    public GrpcSeasonEventService SeasonEvent { get; private set; } = null!;
    public GrpcSeasonPassService SeasonPass { get; private set; } = null!;
    public GrpcShopService Shop { get; private set; } = null!;
    public GrpcTimeBasedItemService TimeBasedItem { get; private set; } = null!;

    /// <summary>The session has ended and the game starts again.</summary>
    public Relay ShutdownSubject { get; } = new();

    /// <summary>The server has made the player's account just now.</summary>
    public static bool IsNewUser => Instance.User?.IsNewUser ?? false;

    public static uint Uid => Instance.User?.Uid ?? 0;

    public static string PlayerId => Instance.User?.PlayerId ?? "";

    public static StoreMap CurrentStore => StoreMap.GooglePlay;

    AuthenticateData? User => Auth?.AuthenticateData;

    /// <summary>Starts the client; false when it runs already.</summary>
    public override bool Initialize()
    {
        if (!IsShutdown) return false;
        var server = (Address.IsCompletedSuccessfully ? Address : nowhere).Result.Split(':');
        Network.Server = server[0];
        StartUp(new GrpcInitializeParam
        {
            Url = server[0],
            Port = server.Length > 1 ? int.Parse(server[1], CultureInfo.InvariantCulture) : SecurePort,
            ChannelCredentials = Network.IsServerHere ? ChannelCredentials.Insecure : ChannelCredentials.SecureSSL,
            BundleVersion = Application.Version,
            Store = CurrentStore,
            GrpcResponseHandler = new GrpcResponseHandler(this),
            GrpcMessageParser = new GrpcMessageParser(),
            GrpcResponseStatusCode = new GrpcResponseStatusCode(),
            GrpcPopup = new GrpcPopup(),
            EnabledLog = true,
            Deadline = Patience,
        });
        // One clock for what the player sees, what is predicted and what the server is told.
        TimeSystem.ServerClock = () => DateTimeOffest!.UtcNow.UtcDateTime;
        return true;
    }

    /// <summary>Starts a session for somebody who has nothing yet, without any server: whatever is done there has its predicted result.</summary>
    public void PlayAlone()
    {
        Initialize();
        AuthenticateOffline();
        foreach (var item in Facade.Spec.ServerItem.All)
            InventoryInMemory.Instance.InsertOrReplace(new() { InventoryId = $"{item.Type}", ItemId = (uint)item.ItemId });
    }

    public void RegisterEvent()
    {
        UnregisterEvent();
        OnAuthenticate += FinalPlayerDataSender.OnAuthenticate;
        OnAuthenticate += OnAuthentication;
    }

    public void UnregisterEvent()
    {
        OnAuthenticate -= FinalPlayerDataSender.OnAuthenticate;
        OnAuthenticate -= OnAuthentication;
    }

    public override void Shutdown(GrpcShutdown type)
    {
        UnregisterEvent();
        base.Shutdown(type);
    }

    /// <summary>Ends the session, and what was only kept on this device with it, and starts the game again.</summary>
    public override void MoveToSplash()
    {
        Shutdown(GrpcShutdown.DeleteOfflineData);
        ShutdownSubject.Dispatch();
        LogManager.CrashlyticsLog("GrpcManager::MoveToSplash");
        UniversalSceneHandler.GoToPreSplash();
    }

    static JsonNode TellItems()
    {
        var items = new JsonObject();
        foreach (var row in InventoryInMemory.Instance.InventoryDatas) items[$"{row.ItemId}"] = row.Count;
        return items;
    }
}
