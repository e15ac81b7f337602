using Google.Protobuf.Collections;
using Radu.Velmo.V1;

namespace Brasswick.gRPC;

/// <summary>Reads a listing of inventory rows to its end.</summary>
static class InventoryPages
{
    /// <summary>
    /// The last page with the rows of all pages, its own first. An error, which a page without its number is too, comes with the
    /// rows read before it.
    /// </summary>
    public static async Task<TResponse> ReadAllAsync<TResponse, TRow>(
        Func<PaginationInfo, Task<TResponse>> read, Func<TResponse, PaginationMeta?> meta, Func<TResponse, RepeatedField<TRow>> rows, Action<TRow> add)
        where TResponse : class, IGrpcMessageResponse<TResponse>
    {
        var earlier = new List<TRow>();
        for (uint page = 0; ; page++)
        {
            var response = await read(new PaginationInfo { Page = page, Limit = GrpcConstants.PageLimit });
            var place = meta(response);
            if (!response.IsError && place != null)
                foreach (var row in rows(response))
                    add(row);
            if (response.IsError || place == null || place.CurrentPage >= place.TotalPage)
            {
                // Responses made by the client are shared: they stay as they are.
                response = response.DeepClone();
                rows(response).AddRange(earlier);
                if (place == null && !response.IsError) response.Status = ExceptionResponseUtility.GetResponseStatus(ResponseStatusExceptionType.Unknown);
                return response;
            }
            earlier.AddRange(rows(response));
        }
    }
}
