using Engine;
using Grpc.Core;
using Radu.Velmo.V1;

namespace Brasswick.gRPC;

/// <summary>Fetches new design data while the game runs, for the next start.</summary>
public sealed class SpecUpdater
{
    const float UpdateIntervalSecond = 300;

    readonly GrpcAuthService _authService;
    readonly LobbyService.LobbyServiceClient _lobbyClient;
    readonly GrpcSpecService _specService;
    readonly IGrpcChannelController _channelController;

    public SpecUpdater(
        GrpcAuthService authService, LobbyService.LobbyServiceClient lobbyClient, GrpcSpecService specService,
        IGrpcChannelController channelController, CancellationToken shutdownToken)
    {
        (_authService, _lobbyClient, _specService, _channelController) = (authService, lobbyClient, specService, channelController);
        MessageBroker.Default.Subscribe<MsgServerHealthCheckRecoveryDetected>(message => UpdateSpecsIfNeeded(message.CheckVersionResponse.Data))
            .AddTo(shutdownToken);
        Update(shutdownToken).RunAlone();
    }

    async Task Update(CancellationToken token)
    {
        await Wait.Until(() => _authService.AuthenticateData.SessionId != "", token);
        if (_authService.AuthenticateData.IsNewUser) await Wait.RealSeconds(UpdateIntervalSecond, token);
        await Wait.NextFrame(token);
        while (true)
        {
            UpdateSpecsIfNeeded(await CheckVersion());
            await Wait.RealSeconds(UpdateIntervalSecond, token);
        }
    }

    async Task<CheckVersionData?> CheckVersion()
    {
        try
        {
            var response = await _lobbyClient.CheckVersionAsync(new CheckVersionRequest(), _channelController.GetClientCallOptions(false));
            return response.IsError ? null : response.Data;
        }
        catch (RpcException)
        {
            return null;
        }
    }

    void UpdateSpecsIfNeeded(CheckVersionData? data)
    {
        if (data == null) return;
        RunGameSpecUpdater(data.SpecVersion);
        RunSpecUpdater(SpecType.Language, data.LanguageVersion);
        RunSpecUpdater(SpecType.EtcSpec, data.EtcSpecVersion);
    }

    void RunGameSpecUpdater(uint version)
    {
        if (!_specService.EnabledGameSpecAb)
        {
            RunSpecUpdater(SpecType.Game, version);
            return;
        }
        if (version == 0) return;
        foreach (var variant in Enum.GetValues<SpecGameAb>())
            if (_specService.GetCachedGameSpecAbVersion(variant) != variant.GetVersion(version))
                _specService.GetGameSpecAbDataAsync(variant, version).RunAlone();
    }

    void RunSpecUpdater(SpecType specType, uint version)
    {
        if (version != 0 && version != _specService.GetCachedVersion(specType)) _specService.GetSpecDataAsync(specType, version).RunAlone();
    }
}
