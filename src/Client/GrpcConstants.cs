namespace Brasswick.gRPC;

/// <summary>Numbers and names that the whole client shares.</summary>
public static class GrpcConstants
{
    /// <summary>The most rows a page of a listing has.</summary>
    public const uint PageLimit = 50;

    public const uint SuccessCode = 200;

    /// <summary>The code of a failure that the server knows nothing of.</summary>
    public const uint ClientErrorCode = 51;

    public const string FakeSessionId = "Fake";

    internal static void CheckPageLimit(uint limit)
    {
        if (limit > PageLimit) throw new ArgumentException($"{limit}는 {PageLimit}개를 넘어갈 수 없습니다.");
    }
}
