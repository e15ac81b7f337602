using Engine;

namespace Zanth.Module;

/// <summary>The pools that are there from the start, kept as the asset "GOPoolConfig".</summary>
public sealed class GOPoolConfig(params GOPoolData[] items)
{
    public IReadOnlyList<GOPoolData> Items => items;

    /// <summary>The asset, or an empty one when there is none.</summary>
    internal static GOPoolConfig Inst => Assets.Get<GOPoolConfig>(nameof(GOPoolConfig)) ?? new();
}
