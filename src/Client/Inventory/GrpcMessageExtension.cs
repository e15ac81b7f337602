using Newtonsoft.Json.Linq;

namespace Brasswick.gRPC;

/// <summary>Writes inventory rows into the headers of a request.</summary>
public static class GrpcMessageExtension
{
    public static void SetInventoryAndItemId(this IGrpcMessageRequest request, GrpcInventoryItemMetadata row) => request.SetInventoryAndItemIds([row]);

    public static void SetInventoryAndItemIds(this IGrpcMessageRequest request, IEnumerable<GrpcInventoryItemMetadata> rows) =>
        request.AdditionalMetadata.AddOrReplace(GrpcHeader.Key.NewInventoryInfo, new JArray(rows.Select(Describe)).ToJsonString().ToBase64String());

    static JObject Describe(GrpcInventoryItemMetadata row) => new() { ["id"] = row.InventoryId, ["itemId"] = row.ItemId };
}
