using System.Numerics;
using Engine;
using Zanth.Utils;

/// <summary>
/// Shows short texts over places in the world: one a frame, and only those of the running second, so that a flood of them stays readable.
/// </summary>
[SingletonPrefab(nameof(DamageTextManager))]
public sealed class DamageTextManager : Zanth.Pattern.SingletonBehaviour<DamageTextManager>
{
    const int Order = 10_000, LowOrder = 4;
    const float Step = 80, StackSeconds = 1;

    readonly record struct DamageTextRequest(
        eDamageTextType damageTextType, string str, Vector3 startPos, long timeSec, bool isNotOverride, float scale);

    readonly Queue<DamageTextRequest> requestQueue = [];
    SpawnPool? _pool;
    float _overridingYPos, _overridingTime;

    public Widget canvas = null!;

    public override bool IsDontDestroy => false;
    public bool IsInitialized { get; private set; }

    /// <summary>Usually they tell what a window gives. What they tell of a battle, its windows hide.</summary>
    public static void PutBelowWindows(bool isBelow)
    {
        if (IsInstantiated) Inst.canvas.Get<Canvas>()!.Order = isBelow ? LowOrder : Order;
    }

    [Template(nameof(DamageTextManager))]
    internal static SceneObject Build()
    {
        var manager = new DamageTextManager();
        return manager.canvas = new Widget(At.Fill(), nameof(DamageTextManager)) { new Canvas { Order = Order, TakesTouches = false }, manager };
    }

    /// <param name="isNotOverride">Stacks it above the texts of the last second.</param>
    public static void CreateDamageText(eDamageTextType type, string str, Vector3 startPos, bool isNotOverride = false, float scale = 1) =>
        Inst?.requestQueue.Enqueue(new(type, str, startPos, Now, isNotOverride, scale));

    public bool Initialize()
    {
        _pool = SpawnPool.Named(nameof(ePoolType.DAMAGE_TEXT));
        PreLoad();
        return IsInitialized = true;
    }

    public void PreLoad() => _pool!.Preload(NameOf(eDamageTextType.NORMAL), 50);

    public void Clear()
    {
        requestQueue.Clear();
        IsInitialized = false;
    }

    protected override void OnStart() => Initialize();
    protected override void OnFireDestroy() => Clear();

    protected override void OnUpdate()
    {
        while (requestQueue.TryDequeue(out var request))
            if (request.timeSec >= Now)
            {
                Show(request);
                break;
            }
        if (_overridingTime <= 0) return;
        _overridingTime -= Time.RealDelta;
        if (_overridingTime <= 0) _overridingYPos = _overridingTime = 0;
    }

    void Show(in DamageTextRequest request)
    {
        if (CameraManager.MainCam is not { } camera) return;
        var pixel = camera.ToScreen(request.startPos);
        var place = canvas.Rect.ToLocal(new(pixel.X, pixel.Y, 0));
        if (request.isNotOverride)
        {
            place.Y += _overridingYPos;
            _overridingTime = StackSeconds;
            _overridingYPos += Step;
        }
        if (_pool?.Spawn(NameOf(request.damageTextType), canvas, active: false) is not { } spawned) return;
        spawned.Transform.LocalScale = new(request.scale);
        ((UIRect)spawned.Transform).AnchoredPosition = new(place.X, place.Y);
        spawned.Active = true;
        spawned.Get<DamageText>()!.Init(request.damageTextType, request.str);
    }

    static string NameOf(eDamageTextType type) => $"DamageText_{type}";
    static long Now => Time.Clock.UtcMilliseconds / 1000;
}
