using Brasswick.gRPC;

namespace KR315.gRPC.Velmo;

/// <summary>The player is asked nothing: the first answer of every question is the way on.</summary>
public sealed class GrpcPopup : IGrpcPopup
{
    static readonly Task<int> first = Task.FromResult(0);

    public Task<int> ShowMessage(string message, string buttonName) => first;

    public Task<int> ShowMessage(string message, string buttonName0, string buttonName1) => first;
}
