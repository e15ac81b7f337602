using Engine;
using Zanth.Module;

namespace Zanth.Utils;

public static partial class ZanthEx
{
    /// <summary>A token of this component's own; one that never cancels when the component is gone.</summary>
    public static CancellationToken GetTaskToken(this Component? mono, string? tokenName = "") =>
        mono ? TaskTokenSystem.CheckAndCreateCancellationToken(mono, TokenName(mono, tokenName)).Token : CancellationToken.None;

    /// <summary>Cancels the component's token of this name and answers a new one.</summary>
    public static CancellationToken RefreshTaskToken(this Component? mono, string? tokenName = "") =>
        mono ? TaskTokenSystem.RefreshCancellationToken(mono, TokenName(mono, tokenName)).Token : CancellationToken.None;

    public static void CancelTask(this Component? mono, string? tokenName = "")
    {
        if (mono) TaskTokenSystem.RemoveCancellationToken(mono, TokenName(mono, tokenName));
    }

    public static void CancelAllTokensFor(this Component? mono)
    {
        if (mono) TaskTokenSystem.RemoveAllCancellationToken(mono);
    }

    static string TokenName(Component mono, string? name) => $"{(string.IsNullOrEmpty(name) ? "default" : name)}_{mono.InstanceId}";
}
