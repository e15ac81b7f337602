using Design.Rules;
using Engine;
using Radu.Velmo.V1;

namespace Brasswick.gRPC;

// Calls whose result the player sees at once.
public abstract partial class GrpcServiceBase
{
    /// <summary>
    /// Works out what a call does to the inventory, shows it and sends the call. Answers with that result: nobody waits for the server.
    /// When the result can't be worked out, nothing happens at all.
    /// </summary>
    /// <param name="request">A new request: the rules reckon with the time at which it was made, as the server will.</param>
    /// <param name="send">The procedure's entry for predicted calls.</param>
    /// <param name="predict">Grants and takes by the rules that the server has, too.</param>
    protected static Task<TResponse> Predict<TRequest, TResponse>(
        TRequest request, Func<TRequest, IGrpcMessageResponse?, Task<TResponse>> send, Action<InventoryChanges> predict)
        where TRequest : IGrpcMessageRequest
        where TResponse : IGrpcMessageResponse, new()
    {
        try
        {
            return Task.FromResult(Begin(request, send, predict).Predicted);
        }
        catch (Exception error)
        {
            return Task.FromException<TResponse>(error);
        }
    }

    /// <summary>
    /// Predicts a call, but answers once the server has dealt with it, and with its refusal when it says no. It waits no longer than an
    /// answer may take, and not at all without a network or on the local session.
    /// </summary>
    protected async Task<TResponse> PredictAndWait<TRequest, TResponse>(
        TRequest request, Func<TRequest, IGrpcMessageResponse?, Task<TResponse>> send, Action<InventoryChanges> predict)
        where TRequest : IGrpcMessageRequest
        where TResponse : IGrpcMessageResponse, new()
    {
        var (predicted, answer) = Begin(request, send, predict);
        var end = Time.Real + ChannelController.Deadline;
        await Wait.While(() => !answer.IsCompleted && Time.Real < end && ChannelController.Header.IsRealSession && NetworkUtility.IsConnected());
        return answer.IsCompletedSuccessfully && IsRefusal(answer.Result) ? answer.Result : predicted;

        // Only the server's own codes say no; all others say that it has not been reached.
        static bool IsRefusal(TResponse answer) => answer.IsError && answer.Status!.Code >= (uint)VelmoResponseStatus.UserError;
    }

    /// <summary>Predicts a call, and gives the server's answer beside the prediction. It may take until the next start, and then it never comes.</summary>
    protected internal static (TResponse Predicted, Task<TResponse> Answer) Begin<TRequest, TResponse>(
        TRequest request, Func<TRequest, IGrpcMessageResponse?, Task<TResponse>> send, Action<InventoryChanges> predict)
        where TRequest : IGrpcMessageRequest
        where TResponse : IGrpcMessageResponse, new()
    {
        var changes = new InventoryChanges(
            SpecDataManager.Inst.Tables, InventoryInMemory.Instance.GetState, (uint)request.AdditionalMetadata.SyncManifestTime,
            text => Log.Warning(text));
        predict(changes);
        using var pooled = GrpcInventoryAction.Pool.Get(out var action);
        action.Add(changes.ToFlow());
        var predicted = action.ToLocalResponse<TResponse>();
        var answer = send(request, predicted);
        answer.RunAlone();
        return (predicted, answer);
    }
}
