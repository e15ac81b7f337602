using Engine;
using Zanth.Pattern;

namespace Dunnick.Pool;

/// <summary>Where returned instances wait, whatever scene comes and goes.</summary>
public sealed class PoolTransformProvider : SingletonBehaviour<PoolTransformProvider>
{
    public override bool IsDontDestroy => true;

    public Transform OriginsTr { get; private set; } = null!;
    public Transform PoolTr { get; private set; } = null!;

    protected override void OnFireAwake()
    {
        OriginsTr = SceneObject.Create("origins", Object).Transform;
        OriginsTr.Object.Active = false;
        PoolTr = SceneObject.Create("pool", Object).Transform;
    }
}
