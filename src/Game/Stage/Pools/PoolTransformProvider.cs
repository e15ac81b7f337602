using Engine;
using Zanth.Pattern;

namespace Dunnick.Pool;

/// <summary>Where returned instances wait, whatever scene comes and goes.</summary>
public sealed class PoolTransformProvider : SingletonBehaviour<PoolTransformProvider>
{
    public override bool IsDontDestroy => true;

    public static Transform? Pool => Inst is { } provider ? provider.pool ??= SceneObject.Create("pool", provider.Object).Transform : null;

    Transform? pool;
}
