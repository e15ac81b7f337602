using Grpc.Core;

namespace Brasswick.gRPC;

/// <summary>Sends a queued call. Whatever happens is then found in the item; nothing is thrown.</summary>
public static class GrpcUnaryCallExecutor
{
    public static async Task ExecuteAsync(GrpcQueueItem item)
    {
        try
        {
            SetInventoryIdsToHeader(item);
            item.SetResponse(await item.RequestUnaryCall());
            if (item.HasResponse()) item.GrpcExceptionData = default;
        }
        catch (RpcException error)
        {
            Fail(item, error.StatusCode, error.Message);
        }
        catch (Exception error)
        {
            Fail(item, StatusCode.Unknown, error.Message);
        }
    }

    static void Fail(GrpcQueueItem item, StatusCode statusCode, string message)
    {
        item.GrpcExceptionData = new GrpcExceptionData(statusCode, message);
        item.SetErrorResponse(ExceptionResponseUtility.GetResponseStatus(item.GrpcExceptionData));
    }

    /// <summary>Tells the server which rows the prediction has touched: some rules depend on it.</summary>
    static void SetInventoryIdsToHeader(GrpcQueueItem item)
    {
        if (item.GetLocalServerResponseMessage()?.InventoryFlow is not { } flow) return;
        var rows = FlowLine.Of(flow).Select(line => (line.Id, line.ItemId))
            .Concat(flow.Changes.Select(change => (change.Id, change.ItemId)))
            .DistinctBy(row => row.Id)
            .Select(row => new GrpcInventoryItemMetadata(row.Id, row.ItemId));
        item.GetRequestMessage().SetInventoryAndItemIds(rows);
    }
}
