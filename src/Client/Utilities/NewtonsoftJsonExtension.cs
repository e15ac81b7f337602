using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Brasswick.gRPC;

/// <summary>JSON as call headers carry it.</summary>
public static class NewtonsoftJsonExtension
{
    /// <summary>The shortest text of a JSON value.</summary>
    public static string ToJsonString(this JToken token) => token.ToString(Formatting.None);
}
