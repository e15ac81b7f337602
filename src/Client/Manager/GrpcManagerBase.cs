using System.Reflection;
using System.Text.Json.Nodes;
using Engine;
using Radu.Velmo.V1;

namespace Brasswick.gRPC;

/// <summary>
/// The root of the server client: starts its parts in order, keeps the service clients and ends everything once. The game derives
/// its one manager from it and declares a property for each service of its own.
/// </summary>
public abstract class GrpcManagerBase : IShutdown, IGrpcServiceAccessor, IGrpcManager
{
    readonly List<IShutdown> _parts = [];
    readonly Dictionary<long, GrpcServiceBase> _services = [];
    GrpcQueueSystem? _queue;
    IDataBundle? _dataBundle;
    CompositeDisposable _subscriptions = new();
    CancellationTokenSource? _shutdown;

    static GrpcManagerBase() => StaticState.OnReset(GrpcCommonValue.ReloadDomain, outlivesRestart: true);

    /// <summary>Hears of every sign-in, one frame later.</summary>
    public event GrpcAuthenticateHandler? OnAuthenticate;

    public GrpcAuthService Auth { get; private set; } = null!;
    public GrpcLobbyService Lobby { get; private set; } = null!;
    public GrpcSpecService Spec { get; private set; } = null!;
    public GrpcServerService Server { get; private set; } = null!;
    public GrpcPlayerService Player { get; private set; } = null!;
    public GrpcLevelService Level { get; private set; } = null!;
    public global::Radu.gRPC.GrpcPlayerUnsafeDataService PlayerUnsafeData { get; private set; } = null!;
    public GrpcPlayerInventoryService PlayerInventory { get; private set; } = null!;
    public GrpcUserInventoryService UserInventory { get; private set; } = null!;
    internal GrpcInventoryFlowService InventoryFlow { get; private set; } = null!;
    public GrpcAnalyzeService Analyze { get; private set; } = null!;

    public IGrpcResponseStatusCode ResponseStatusCode { get; private set; } = null!;
    public IGrpcPopup Popup { get; private set; } = null!;
    internal IGrpcOfflineStorageSystem OfflineStorageSystem { get; private set; } = null!;
    internal GrpcChannelController? GrpcChannelController { get; private set; }

    /// <summary>True until a start succeeds, and again after the shutdown.</summary>
    public bool IsShutdown { get; private set; } = true;

    public bool IsFakeSession => GrpcChannelController?.Header.IsFakeSession ?? false;

    /// <summary>Seconds that the server has for an answer.</summary>
    public double Deadline
    {
        get => GrpcChannelController?.Deadline ?? 0;
        set => GrpcChannelController?.Deadline = value;
    }

    public IGrpcDateTimeOffset? DateTimeOffest => GrpcSyncManifestMetadata.GrpcDateTimeOffset;

    public IGrpcChannelContext? ChannelContext => GrpcChannelController;

    protected internal CancellationToken ShutdownCancellationToken =>
        _shutdown?.Token ?? throw new NullReferenceException("Grpc ShutdownCancellationToken is null");

    /// <summary>Whether the next start must hear from the server before the game begins.</summary>
    public bool IsServerSyncRequired => Auth.IsServerSyncRequired();

    /// <summary>Whether a player whom the server can't be asked about may go on with what this device has kept.</summary>
    protected bool CanStartAlone => PlayerInventory.IsOnDevice;

    /// <summary>Calls that the server has not answered yet.</summary>
    public int PendingCount => _queue?.Count ?? 0;

    /// <summary>Calls kept on disk until the server has confirmed them. Some may have to wait for the next sign-in.</summary>
    public int StoredCount => OfflineStorageSystem.GetCount();

    /// <summary>Results that the server saw differently. There are none when everything is right.</summary>
    public int MismatchCount => _queue?.MismatchCount ?? 0;

    /// <summary>Starts the client; false when it runs already.</summary>
    public abstract bool Initialize();

    public abstract Task<CheckVersionResponse?> CheckVersion();

    public virtual Task<AuthenticateData?> Authenticate(AuthPlatform authPlatform) => throw new NotImplementedException();

    public virtual Task<AuthenticateData?> Authenticate() => throw new NotImplementedException("override 해서 사용해야 합니다.");

    /// <summary>Takes the game back to its first screen, which starts the client anew.</summary>
    public abstract void MoveToSplash();

    protected void SetServerSyncRequired(bool isRequired) => Auth.SetServerSyncRequired(isRequired);

    protected void StartUp(GrpcInitializeParam param)
    {
        param.Validate();
        GrpcLogger.Instance.logEnabled = param.EnabledLog;
        GrpcSyncManifestMetadata.GrpcDateTimeOffset = param.DateTimeOffset ?? new GrpcDateTimeOffset();
        _shutdown = new CancellationTokenSource();
        _subscriptions = new CompositeDisposable();
        IsShutdown = false;
        try
        {
            StartParts(param);
        }
        catch
        {
            Shutdown(GrpcShutdown.Normal);
            throw;
        }
    }

    void StartParts(GrpcInitializeParam param)
    {
        var (handler, parser) = (param.GrpcResponseHandler!, param.GrpcMessageParser!);
        ResponseStatusCode = param.GrpcResponseStatusCode!;
        Popup = param.GrpcPopup!;
        var dataBundle = _dataBundle ??= new DataBundle();
        dataBundle.LoadOrCreate();
        OfflineStorageSystem = Register(new GrpcOfflineStorageSystem(() => dataBundle.AuthenticateData.Uid));
        Register(new GrpcInternalMessageHandler(handler));
        GrpcChannelController = Register(new GrpcChannelController(param));
        _queue = Register(new GrpcQueueSystem(handler, OfflineStorageSystem, GrpcChannelController, this, this));
        var offlineSync = Register(new GrpcOfflineSync(this, parser, OfflineStorageSystem, _queue, this));

        var ledger = new InventoryLedger(OfflineStorageSystem, parser, _queue.Find);
        CreateServices(
            new GrpcServiceInitializeParam(GrpcChannelController, _queue, dataBundle, handler, ledger, ShutdownCancellationToken), offlineSync);
        _queue.Initialize(InventoryFlow, ledger);
        Spec.EnabledGameSpecAb = param.EnabledGameSpecAb;
        _ = new SpecUpdater(Auth, Lobby.ServiceClient!, Spec, GrpcChannelController, ShutdownCancellationToken);

        Dump.Member("server", () => new JsonObject
        {
            ["address"] = $"{param.Url}:{param.Port}",
            ["session"] = GrpcChannelController.Header is { IsRealSession: true } ? "real" : IsFakeSession ? "local" : "none",
            ["pending"] = PendingCount,
            ["mismatches"] = MismatchCount,
        });
        Application.Quitting -= OnApplicationQuit;
        Application.Quitting += OnApplicationQuit;
        // The last to hear of a sign-in: every part of the client has dealt with it before the game does.
        MessageBroker.Default.Subscribe<MsgFakeAuthenticateSuccess>(message => Relay(AuthenticateType.Fake, message.AuthenticateData).RunAlone())
            .AddTo(_subscriptions);
        MessageBroker.Default.Subscribe<MsgAuthenticateSuccess>(message => Relay(AuthenticateType.Real, message.AuthenticateData).RunAlone())
            .AddTo(_subscriptions);
    }

    /// <summary>Fills every property whose type is marked as a service, the game's own included.</summary>
    void CreateServices(GrpcServiceInitializeParam param, IGrpcOfflineSync offlineSync)
    {
        _services.Clear();
        for (var type = GetType(); type != typeof(object); type = type.BaseType!)
            foreach (var slot in type.GetProperties(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                if (slot.PropertyType.GetCustomAttribute<GrpcServiceAttribute>() is not { } mark) continue;
                var service = (GrpcServiceBase)Activator.CreateInstance(slot.PropertyType)!;
                service.Initialize(param, mark.ServiceType, offlineSync);
                slot.SetValue(this, service);
                _services.Add(service.ServiceIdentifier, service);
                if (service is IShutdown part) Register(part);
            }
        var services = _services.Values.ToArray();
        foreach (var service in services) service.SetOtherServices(services);
    }

    T Register<T>(T part) where T : IShutdown
    {
        _parts.Add(part);
        return part;
    }

    /// <summary>Ends the run, once. A part that fails does not keep the others alive.</summary>
    public virtual void Shutdown(GrpcShutdown type)
    {
        if (IsShutdown) return;
        IsShutdown = true;
        foreach (var part in _parts)
            try
            {
                part.Shutdown(type);
            }
            catch (Exception error)
            {
                Log.Exception(error, part.GetType().Name);
            }
        _parts.Clear();
        _subscriptions.Dispose();
        _shutdown?.Cancel();
    }

    public GrpcServiceBase? GetService(long serviceIdentifier) => _services.GetValueOrDefault(serviceIdentifier);

    public string GetServiceName(long serviceIdentifier) => GetService(serviceIdentifier)?.ServiceName ?? "";

    public string GetRpcName(long serviceIdentifier, long rpcIdentifier) => GetService(serviceIdentifier)?.RpcName(rpcIdentifier) ?? "";

    /// <inheritdoc cref="GrpcServiceBase.AuthenticateOffline"/>
    protected void AuthenticateOffline() => Auth.AuthenticateOffline();

    /// <summary>Forgets the session: the server does not accept it any more.</summary>
    public void ExpireSession() => GrpcChannelController?.Header.SessionId = "";

    public void ProcessQueueFailAction(GrpcFailAction failAction) => _queue?.GetProcessFailAction()(failAction);

    async Task Relay(AuthenticateType type, AuthenticateData authenticateData)
    {
        await Wait.NextFrame(ShutdownCancellationToken);
        foreach (var listener in Delegate.EnumerateInvocationList(OnAuthenticate))
            try
            {
                listener(type, authenticateData);
            }
            catch (Exception error)
            {
                Log.Exception(error, listener.Target);
            }
    }

    void OnApplicationQuit()
    {
        Application.Quitting -= OnApplicationQuit;
        Shutdown(GrpcShutdown.Normal);
    }
}
