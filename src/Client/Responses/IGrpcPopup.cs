namespace Brasswick.gRPC;

/// <summary>Asks the player something. All texts are keys; the answer is the place of the chosen button.</summary>
public interface IGrpcPopup
{
    Task<int> ShowMessage(string message, string buttonName);
    Task<int> ShowMessage(string message, string buttonName0, string buttonName1);
}
