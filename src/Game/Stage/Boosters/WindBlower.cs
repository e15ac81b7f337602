using System.Numerics;
using Content.Effects;
using Engine;

namespace Dunnick.InGame.Effect;

/// <summary>Pushes the toys around it in gusts, each a little differently.</summary>
public sealed class WindBlower : Component
{
    const int MostColliders = 150;

    readonly Collider[] collidersBuffer = new Collider[MostColliders];
    readonly List<Body> cachedRigidbodies = [];
    float timer, activeTimer;
    bool isActive = true;

    public float windRange { private get; init; } = 5;

    /// <summary>The push along its forward axis.</summary>
    public float zWindMin { private get; init; } = 20;
    public float zWindMax { private get; init; } = 40;

    /// <summary>The most that it pushes to any side.</summary>
    public float turbulenceStrength { private get; init; } = 10;
    public float liftMin { private get; init; } = 10;
    public float liftMax { private get; init; } = 30;
    public float updateInterval { private get; init; } = .15f;

    /// <summary>Seconds after which it stops by itself; 0 for never.</summary>
    public float activeDuration { private get; init; } = 2;
    public required uint targetLayers { private get; init; }
    public int maxAffectCount { private get; init; } = 100;

    public bool IsActive
    {
        get => isActive;
        set
        {
            if (value && !isActive) activeTimer = activeDuration;
            isActive = value;
        }
    }

    /// <summary>The fan's wind. It stirs the heap where it lies: a stronger one would blow everything against the far rim.</summary>
    [Template("VFX/Prefabs/Fx_Windblower")]
    static SceneObject Build()
    {
        var wind = BoosterEffects.Wind.InWorld();
        wind.Add(new WindBlower
        {
            windRange = 12.5f, zWindMin = -.5f, zWindMax = 1, turbulenceStrength = 5, liftMin = 1, liftMax = 3.5f,
            targetLayers = Layers.Mask("Prop"), maxAffectCount = MostColliders,
        });
        wind.Transform.LocalPosition = new(0, 1, -5);
        return wind;
    }

    protected override void OnStart() => activeTimer = activeDuration;

    protected override void OnPhysicsStep()
    {
        if (!isActive) return;
        if (activeDuration > 0 && (activeTimer -= Time.Step) <= 0)
        {
            isActive = false;
            return;
        }
        timer += Time.Step;
        if (timer < updateInterval) return;
        timer = 0;
        Push();
    }

    void Push()
    {
        int found = Physics.OverlapSphere(Transform.Position, windRange, targetLayers, collidersBuffer);
        cachedRigidbodies.Clear();
        for (int i = 0; i < found && cachedRigidbodies.Count < maxAffectCount; i++)
            if (collidersBuffer[i].Body is { } body) cachedRigidbodies.Add(body);
        foreach (var body in cachedRigidbodies)
        {
            float wind = Dice.Float(zWindMin, zWindMax);
            Vector3 turbulence = new(Dice.Float(-turbulenceStrength, turbulenceStrength), 0, Dice.Float(-turbulenceStrength, turbulenceStrength));
            body.Velocity += Transform.Forward * wind + turbulence + Vector3.UnitY * Dice.Float(liftMin, liftMax);
        }
    }
}
