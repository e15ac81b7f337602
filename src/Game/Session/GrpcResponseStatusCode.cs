using Brasswick.gRPC;
using Radu.Velmo.V1;

namespace KR315.gRPC.Velmo;

/// <summary>The game's own result codes beside those of the client.</summary>
public sealed class GrpcResponseStatusCode : GrpcResponseStatusCodeCore
{
    static readonly Dictionary<uint, string> names =
        new[]
            {
                typeof(DeepLinkErrorCode), typeof(MainStageErrorCode), typeof(TimeBasedItemErrorCode), typeof(SeasonEventErrorCode),
                typeof(AttendanceErrorCode), typeof(CompetitionErrorCode), typeof(SeasonPassErrorCode), typeof(CustomGuildErrorCode),
                typeof(RaceErrorCode), typeof(JetpackFlyingErrorCode), typeof(CustomUserProfileErrorCode),
            }
            .SelectMany(codes => Enum.GetValues(codes).Cast<Enum>())
            .Select(code => (Number: Convert.ToUInt32(code), Name: code.ToString()))
            .Where(code => code.Number != 0)
            .ToDictionary(code => code.Number, code => $"Velmo_{code.Name}");

    public override string GetDescription(uint code) => names.GetValueOrDefault(code) ?? base.GetDescription(code);

    public override bool Contains(uint code) => names.ContainsKey(code) || base.Contains(code);
}
