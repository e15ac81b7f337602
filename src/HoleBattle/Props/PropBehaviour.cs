using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>
/// A toy that the hole can swallow. It sleeps where it stands, which costs nothing, until something pushes it or its ground opens. Each toy looks at
/// the hole in every ninth step of the physics, and they take turns: how fast pictures follow each other makes no difference.
/// </summary>
sealed partial class PropBehaviour : Component
{
    const int Pace = 9, Patience = 4;
    const float Resting = .1f, EatenSeconds = 1, OneBite = .02f, Corner = 1.7f, Beside = .8f, Slide = 2.5f, Overhang = .12f;

    static long _generatedUID;
    static double lastVibrated;

    /// <summary>Where toys meet each other, and where they pass through.</summary>
    static readonly int solid = Layers.Number("Prop"), slipping = Layers.Number("SlippingProp");

    static PropBehaviour() => StaticState.OnReset(() => (_generatedUID, lastVibrated) = (0, 0), outlivesRestart: true);

    /// <summary>Toys that are set going with this one.</summary>
    readonly List<PropBehaviour> _chainActivatedProps = [];

    Vector3 _rigidBodyAddForceValue;
    int stepsSinceLook, looksOverHole;

    public required Prop Prop { get; init; }
    public required Body Rigidbody { get; init; }
    public required MeshRenderer Picture { get; init; }

    /// <summary>The prop's sides at the size it was made in.</summary>
    public required Vector3 Sides { get; init; }

    /// <summary>What the hole learns from it.</summary>
    public int cost { get; init; }

    public int gold { get; init; }

    /// <summary>Points for the tickets' event.</summary>
    public int argA { get; init; }

    /// <summary>Never rests, and is seen from everywhere.</summary>
    public bool isAlwaysActive { get; private set; }

    public long UID { get; } = _generatedUID++;
    public eSpecialProp SpecialType { get; private set; }

    /// <summary>How large it is, as a share of the size it was placed in.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>The prop's size where it was placed, as a share of the one it was made in.</summary>
    float originScale = 1;

    /// <summary>The hole, a blast or an ability has set it going: it stays in no figure, and animals begin to walk.</summary>
    public bool IsActiveted { get; private set; }

    /// <summary>Swallowed, or blown up.</summary>
    public bool IsEaten { get; private set; }

    /// <summary>A blast has thrown it, so that another one has to wait.</summary>
    public bool IsForcing { get; private set; }

    /// <summary>The toy stood over the hole when it last looked.</summary>
    public bool IsInHole { get; private set; }

    /// <summary>Its middle is over a hole that it fits in, at this moment: legs find nothing to walk on, however little it has sunk.</summary>
    public bool HasLostGround => !IsEaten && InGameManager.Battle != null && FitsHole && WayToHole.Length() < Hole.Radius;

    /// <summary>Over the floor, from its middle to the hole's, at this moment.</summary>
    public Vector3 WayToHole => (Hole.Transform.Position - Middle) with { Y = 0 };

    /// <summary>Out of sight. Asked in every step, as the gulp belongs to this moment.</summary>
    bool HasSunk => IsActiveted && !IsEaten && Transform.Position.Y < -MaxBoundsSizeXYZ;

    /// <summary>Animals are narrow: they slip in along their length.</summary>
    bool FitsHole => Hole.Radius > (Prop.themeId == eLevelTheme.Animal ? .4f : .5f) * MaxBoundsSizeXZ;

    /// <summary>The way to the hole over the floor, squared, when it last looked.</summary>
    public float DistSqrtFromHole { get; private set; } = float.MaxValue;

    /// <summary>The last use of the shrink ray that has met it, and how many have.</summary>
    public int SmallizeCount { get; set; }
    public int SmallizeAplyCount { get; set; }

    /// <summary>The longer of its level sides.</summary>
    public float MaxBoundsSizeXZ => MathF.Max(Sides.X, Sides.Z) * Scale * originScale;

    public float MaxBoundsSizeXYZ => MathF.Max(MaxBoundsSizeXZ, Sides.Y * Scale * originScale);

    /// <summary>The middle of what is seen of it.</summary>
    public Vector3 Middle => Picture.Transform.Position;

    static Hole Hole => InGameManager.Battle!.Hole;

    protected override void OnCreate()
    {
        SpecialType = Enum.TryParse<eSpecialProp>(Prop.propId, out var special) && $"{special}" == Prop.propId ? special : eSpecialProp.NONE;
        if (Rigidbody.AngularDamping < 1) Rigidbody.AngularDamping = (float)SpecCall.Option(eOption.PROP_ANGULAR_DAMPING);
        stepsSinceLook = (int)(UID % (Pace - 1));
    }

    protected override void OnPhysicsStep()
    {
        if (InGameManager.Battle == null) return;
        if (HasSunk) BeEaten().RunAlone();
        if (++stepsSinceLook < Pace) return;
        stepsSinceLook = 0;
        CheckState();
        if (_rigidBodyAddForceValue == default) return;
        Rigidbody.Velocity += _rigidBodyAddForceValue / Rigidbody.Mass;
        _rigidBodyAddForceValue = default;
    }

    /// <summary>Looks where the hole is, and does what follows from that.</summary>
    public void CheckState()
    {
        float radius = Hole.Radius, size = MaxBoundsSizeXZ, reach = radius + size / 2;
        reach *= reach;
        DistSqrtFromHole = WayToHole.LengthSquared();
        IsInHole = Prop.themeId != eLevelTheme.Animal ? DistSqrtFromHole < .8f * reach
            : FitsHole && DistSqrtFromHole < .5f * reach && Transform.Position.Y < -.1f * size; // animals keep their feet on the floor for longer
        float pull = (float)SpecCall.Option(eOption.IN_HOLE_DOWN_FORCE) * (1 + (radius - 1) * (float)SpecCall.Option(eOption.IN_HOLE_DOWN_FORCE_MULT));
        if (IsEaten)
        {
            if (IsInHole) AddForceImpulse(-1.5f * pull * Vector3.UnitY);
            return;
        }
        ShowWhenNear(radius, size);
        ShowHoleBehind(radius, size);
        if (IsActiveted || IsInHole)
        {
            if (SpecialType == eSpecialProp.Special_TNT)
            {
                Explode();
                return;
            }
            SetIsActiveted(true);
        }
        if (SpecialType == eSpecialProp.Special_Bomb)
        {
            // It stays where it has come to rest, or running animals would kick it into the hole.
            SetIsActiveted(IsInHole || IsForcing || Rigidbody.Velocity.Length() > Resting);
            // And it sinks slowly: there is time to leave it behind.
            Rigidbody.LinearDamping = IsInHole ? (float)SpecCall.Option(eOption.SPECIAL_PROP_BOMB_LINEAR_DAMPING) : 0;
        }
        else GiveWay();
        SlideIn(size);
        if (DistSqrtFromHole < reach * (float)SpecCall.Option(eOption.IN_HOLE_DOWN_RADIUS)) AddForceImpulse(-pull * Vector3.UnitY);
    }

    /// <summary>
    /// Toys that jam over the hole hold each other up, a square one as wide as the hole rests on its corners, and a magnet presses both onto the rim.
    /// What fits by its looks and is still there after a moment slips through the others, is drawn to the middle and squeezes through.
    /// </summary>
    void GiveWay()
    {
        looksOverHole = HasLostGround ? looksOverHole + 1 : 0;
        if (IsStuck) Object.Layer = slipping;
        else if (!IsInHole) Object.Layer = solid;
        if (IsStuck && looksOverHole % Patience == 0) SqueezeIn();
    }

    /// <summary>It could have fallen by now.</summary>
    bool IsStuck => looksOverHole >= Patience;

    /// <summary>
    /// A round hole never fills a corner, and a large one keeps off the walls: what lies there slides to it when it can't get any nearer. So does what
    /// would balance half over the rim. Dangerous things stay.
    /// </summary>
    void SlideIn(float size)
    {
        var (walls, way) = (Hole.Walls, WayToHole);
        bool isInCorner = walls.X * way.X < 0 && walls.Y * way.Z < 0, isKeptOff = isInCorner || IsBehind(walls.X * way.X) || IsBehind(walls.Y * way.Z);
        float far = way.Length(), overRim = far - Hole.Radius;
        bool isBalancing = FitsHole && MathF.Abs(overRim) < Overhang * size;
        if (!(isKeptOff && far < Corner * Hole.Radius || isBalancing) || SpecialType is eSpecialProp.Special_Bomb or eSpecialProp.Special_TNT) return;
        SetIsActiveted(true);
        AddForceImpulse(Slide * Rigidbody.Mass * Vector3.Normalize(way));
    }

    /// <summary>Between the rim and a wall; or anywhere towards the wall once it has jammed.</summary>
    /// <param name="way">How far the hole lies beyond it, seen from the wall.</param>
    bool IsBehind(float way) => way < (IsStuck ? 0 : -Beside * Hole.Radius);

    async Task BeEaten()
    {
        IsEaten = true;
        Get<Collider>()!.Enabled = false; // once the hole has moved on, the floor would push it up again
        InGameManager.Battle!.OnPropEaten(this);
        if (Time.Scaled - lastVibrated > OneBite)
        {
            lastVibrated = Time.Scaled;
            FeedBackManager.HapticEat();
        }
        await Wait.Seconds(EatenSeconds, Life);
        Object.Active = false;
    }

    // ---- what sets it going -------------------------------------------------------------------------------------------

    public void SetIsActiveted(bool isActiveted)
    {
        bool isSetGoing = isActiveted && !IsActiveted;
        IsActiveted = isActiveted;
        Rigidbody.IsKinematic = !isActiveted;
        if (isSetGoing) _chainActivatedProps.ForEach(static prop => prop.ActivateChain());
    }

    public void AddChainActivatedProp(PropBehaviour prop) => _chainActivatedProps.Add(prop);

    /// <summary>Follows another toy; its own followers hear of it from that one.</summary>
    void ActivateChain()
    {
        if (IsGone || IsEaten) return;
        IsActiveted = true;
        CheckState();
    }

    public void Activate(bool isCheckState)
    {
        SetIsActiveted(true);
        if (isCheckState) CheckState();
    }

    public void SetAlwaysActive(bool isAlways)
    {
        isAlwaysActive = isAlways;
        if (isAlways) SetIsActiveted(true);
    }

    /// <summary>Pushes it at its next look at the hole; pushes add up until then.</summary>
    public void AddForceImpulse(Vector3 force) => _rigidBodyAddForceValue += force;

    /// <summary>Pushes it, unless an earlier push of this kind has not worn off.</summary>
    public void AddForceAndDelay(Vector3 force, float pendingDelay)
    {
        if (IsForcing) return;
        IsForcing = true;
        AddForceImpulse(force);
        new Tween(this, pendingDelay, null, null).Then(() => IsForcing = false);
    }

    // ---- size ---------------------------------------------------------------------------------------------------------

    public void SetOriginScale(float scale)
    {
        originScale *= scale;
        Transform.LocalScale *= scale;
    }

    public void SetScale(float scale, float duration)
    {
        var full = Transform.LocalScale / Scale;
        if (duration <= 0) Resize(scale);
        else Tween.Value(this, () => Scale, Resize, scale, duration);

        void Resize(float to) => Transform.LocalScale = full * (Scale = to);
    }
}
