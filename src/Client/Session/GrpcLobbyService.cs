using Engine;
using Radu.Velmo.V1;
using LobbyClient = Radu.Velmo.V1.LobbyService.LobbyServiceClient;

namespace Brasswick.gRPC;

/// <summary>The first call of a start: may this version play, and which design data does the server have?</summary>
[GrpcService(typeof(LobbyClient))]
public sealed class GrpcLobbyService : GrpcLobbyServiceCore, IShutdown
{
    ServerHealthCheckRecoveryDetector? _serverHealthCheckRecoveryDetector;
    GrpcSpecService _grpcSpecService = null!;
    GrpcAuthService _grpcAuthService = null!;

    /// <summary>Whether there was an answer that the game can start with.</summary>
    public bool IsVersionChecked { get; private set; }

    protected internal override void SetOtherServices(IReadOnlyList<GrpcServiceBase> services)
    {
        _grpcSpecService = services.OfType<GrpcSpecService>().Last();
        _grpcAuthService = services.OfType<GrpcAuthService>().Last();
    }

    /// <summary>Waits for the server only when the user must.</summary>
    public async Task<CheckVersionResponse> CheckVersionAsync()
    {
        if (!_grpcAuthService.IsServerSyncRequired() && DataBundle.AuthenticateData.Uid != 0) return CheckVersionOfflineWithImmediate();
        var response = await CheckVersionDirectAsync();
        if (!response.IsError)
        {
            IsVersionChecked = true;
            // A demand for the update that an earlier check has kept would hold up whoever has made it at every start without a network.
            if (response.Data?.UpdateStatus != CheckVersionUpdateStatus.UpdateStatusForce) SerializeUpdateStatus(CheckVersionUpdateStatus.UpdateStatusNeedless);
            return response;
        }
        StartHealthCheck();
        if (_grpcAuthService.IsServerSyncRequired()) return response;
        AuthenticateOffline();
        return ExceptionResponseUtility.GetResponse<CheckVersionResponse>(ResponseStatusExceptionType.FakeLoginSuccess);
    }

    /// <summary>One plain check, of which the response handler hears nothing.</summary>
    public async Task<CheckVersionResponse> CheckVersionDirectWithoutHandlerAsync()
    {
        var response = await DirectRequestWithoutHandlerCall<CheckVersionRequest, CheckVersionResponse>(ServiceClient!.CheckVersionAsync, Request());
        IsVersionChecked |= !response.IsError;
        return response;
    }

    public CheckVersionUpdateStatus GetCachedUpdateStatus() =>
        DeserializeUpdateStatus() is var status and not CheckVersionUpdateStatus.UpdateStatusUnspecified
            ? status
            : CheckVersionUpdateStatus.UpdateStatusNeedless;

    public static bool SerializeUpdateStatus(CheckVersionUpdateStatus updateStatus) =>
        CommonDB.Instance.InsertOrReplace(new DBUpdateStatus { UpdateStatus = updateStatus });

    public static CheckVersionUpdateStatus DeserializeUpdateStatus() => CommonDB.Instance.FindById<DBUpdateStatus>(1)?.UpdateStatus ?? default;

    public void Shutdown(GrpcShutdown type)
    {
        _serverHealthCheckRecoveryDetector?.Stop();
        _serverHealthCheckRecoveryDetector = null;
        IsVersionChecked = false;
    }

    /// <summary>Answers with what the last checks have left here; the server's word is heard later.</summary>
    CheckVersionResponse CheckVersionOfflineWithImmediate()
    {
        CheckBehind().RunAlone();
        AuthenticateOffline();
        IsVersionChecked = true;
        return new CheckVersionResponse
        {
            Status = ExceptionResponseUtility.GetResponseStatus(ResponseStatusExceptionType.FakeLoginSuccess),
            Data = new CheckVersionData
            {
                UpdateStatus = GetCachedUpdateStatus(),
                SpecVersion = _grpcSpecService.GetCachedVersion(SpecType.Game),
                LanguageVersion = _grpcSpecService.GetCachedVersion(SpecType.Language),
                EtcSpecVersion = _grpcSpecService.GetCachedVersion(SpecType.EtcSpec),
            },
        };

        async Task CheckBehind()
        {
            var response = await CheckVersionDirectAsync();
            if (ShutdownToken.IsCancellationRequested) return;
            if (response is not { IsError: false, Data: { } data })
            {
                StartHealthCheck();
                return;
            }
            SerializeUpdateStatus(data.UpdateStatus);
            if (data.UpdateStatus == CheckVersionUpdateStatus.UpdateStatusForce)
                await ResponseHandler.OnHandleClientExceptionInternal(ClientErrorCode.UpdateRequired);
        }
    }

    CheckVersionRequest Request() => new() { Uid = DataBundle.AuthenticateData.Uid };

    Task<CheckVersionResponse> CheckVersionDirectAsync() => DirectRequestCall<CheckVersionRequest, CheckVersionResponse>(
        ServiceClient!.CheckVersionAsync, Request(), LobbyClient.MethodName_CheckVersion);

    /// <summary>Waits for the server to answer again. What was asked before a shutdown may fail after it: then nobody waits any more.</summary>
    internal void StartHealthCheck()
    {
        if (ShutdownToken.IsCancellationRequested) return;
        _serverHealthCheckRecoveryDetector ??= new ServerHealthCheckRecoveryDetector(ServiceClient!, ChannelController);
        if (!_serverHealthCheckRecoveryDetector.IsStarted) _serverHealthCheckRecoveryDetector.Start();
    }
}
