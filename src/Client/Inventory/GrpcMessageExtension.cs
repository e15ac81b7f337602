using Newtonsoft.Json.Linq;

namespace Brasswick.gRPC;

/// <summary>Writes inventory rows into the headers of a request.</summary>
public static class GrpcMessageExtension
{
    public static JObject CreateItemObject(GrpcInventoryItemMetadata metadata) => new() { ["id"] = metadata.InventoryId, ["itemId"] = metadata.ItemId };

    public static void SetInventoryAndItemId(this IGrpcMessageRequest request, GrpcInventoryItemMetadata metadata) =>
        request.SetInventoryAndItemIds([metadata]);

    public static void SetInventoryAndItemIds(this IGrpcMessageRequest request, IEnumerable<GrpcInventoryItemMetadata> rows) =>
        request.AdditionalMetadata.AddOrReplace(
            GrpcHeader.Key.NewInventoryInfo, new JArray(rows.Select(CreateItemObject)).ToJsonString().ToBase64String());
}
