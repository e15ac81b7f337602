using Newtonsoft.Json;
using Radu.Velmo.V1;

namespace Brasswick.gRPC;

/// <summary>Reads the records that inventory rows keep as JSON text. An empty text holds none.</summary>
public static class InventoryExtension
{
    public static T? FromMetadata<T>(this InventoryChange change) where T : class => FromJson<T>(change.Metadata);
    public static T? FromMetadata<T>(this InventoryData data) where T : class => FromJson<T>(data.Metadata);
    public static T? FromMetadata<T>(this string? metadata) where T : class => FromJson<T>(metadata);
    public static T? FromJson<T>(this InventoryChange change) where T : class => FromJson<T>(change.Metadata);
    public static T? FromJson<T>(this InventoryData data) where T : class => FromJson<T>(data.Metadata);
    public static T? FromJson<T>(this string? metadata) where T : class =>
        string.IsNullOrEmpty(metadata) ? null : JsonConvert.DeserializeObject<T>(metadata);
}
