using Server.Calls;
using Server.State;
using static Radu.Velmo.V1.CheckVersionUpdateStatus;

namespace Server.Services;

/// <summary>Tells a game whether it may go on, and by which data.</summary>
sealed class LobbyCalls(GameServerSettings settings, Switches switches, DesignSets designs) : LobbyService.LobbyServiceBase
{
    public override Task<CheckVersionResponse> CheckVersion(CheckVersionRequest request, ServerCallContext context)
    {
        var game = Call.Of(context).Headers.GameVersion;
        return Task.FromResult(new CheckVersionResponse
        {
            Data = new CheckVersionData
            {
                IsUnderMaintenance = switches.Maintenance,
                UpdateStatus = (CheckVersionUpdateStatus?)switches.UpdateStatus
                    ?? (IsOlder(game, settings.MinVersion) ? UpdateStatusForce : IsOlder(game, settings.CurrentVersion) ? UpdateStatusOptional : UpdateStatusNeedless),
                SpecVersion = designs.Current.Version,
                LanguageVersion = designs.Current.Version,
                // There is no third set of data, so it is never fetched.
                EtcSpecVersion = 0,
            },
        });
    }

    static bool IsOlder(string game, Version? than) => Version.TryParse(game, out var version) && version < than;
}
