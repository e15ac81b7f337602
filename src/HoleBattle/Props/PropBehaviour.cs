using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>
/// A toy that the hole can swallow. It sleeps where it stands, which costs nothing, until something pushes it or its ground opens. Each toy looks at
/// the hole in every ninth step of the physics, and they take turns: how fast pictures follow each other makes no difference.
/// </summary>
sealed partial class PropBehaviour : Component
{
    const int Pace = 9, Patience = 3;
    const float Resting = .1f, EatenSeconds = 1, OneBite = .02f, Corner = 1.7f, Beside = .8f, Slide = 2.5f, Overhang = .12f, Falling = 1;

    static long _generatedUID;
    static double lastVibrated;

    /// <summary>Where toys meet each other, and where they pass through.</summary>
    static readonly int solid = Layers.Number("Prop"), slipping = Layers.Number("SlippingProp");

    static PropBehaviour() => StaticState.OnReset(() => (_generatedUID, lastVibrated) = (0, 0), outlivesRestart: true);

    Vector3 _rigidBodyAddForceValue;
    int stepsSinceLook, stuckLooks;

    /// <summary>Where it was when it last looked. Its speed tells nothing: a magnet pushes down what has jammed.</summary>
    float heightSeen;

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
    bool HasSunk => IsActiveted && !IsEaten && InGameManager.Battle != null && Transform.Position.Y < -MaxBoundsSizeXYZ;

    /// <summary>Animals are narrow: they slip in along their length.</summary>
    bool FitsHole => Hole.Radius > (Prop.themeId == eLevelTheme.Animal ? .4f : .5f) * MaxBoundsSizeXZ;

    /// <summary>The way to the hole over the floor, squared, when it last looked.</summary>
    public float DistSqrtFromHole { get; private set; } = float.MaxValue;

    public Vector2 PositionXZ { get; private set; }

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
        if (HasSunk) BeEaten().RunAlone();
        if (++stepsSinceLook < Pace) return;
        stepsSinceLook = 0;
        if (InGameManager.Battle == null) return;
        CheckState();
        if (_rigidBodyAddForceValue == default) return;
        Rigidbody.Velocity += _rigidBodyAddForceValue / Rigidbody.Mass;
        _rigidBodyAddForceValue = default;
    }

    /// <summary>Looks where the hole is, and does what follows from that.</summary>
    public void CheckState()
    {
        Vector3 place = Transform.Position, middle = Middle;
        PositionXZ = new(place.X, place.Z);
        float radius = Hole.Radius, size = MaxBoundsSizeXZ, reach = radius + size / 2;
        reach *= reach;
        DistSqrtFromHole = Vector2.DistanceSquared(Hole.PositionXZ, new(middle.X, middle.Z));
        IsInHole = Prop.themeId != eLevelTheme.Animal ? DistSqrtFromHole < .8f * reach
            : FitsHole && DistSqrtFromHole < .5f * reach && place.Y < -.1f * size; // animals keep their feet on the floor for longer
        float pull = (float)SpecCall.Option(eOption.IN_HOLE_DOWN_FORCE) * (1 + (radius - 1) * (float)SpecCall.Option(eOption.IN_HOLE_DOWN_FORCE_MULT));
        if (IsEaten)
        {
            if (IsInHole) AddForceImpulse(-1.5f * pull * Vector3.UnitY);
            else Object.Active = false; // the hole has moved on, and the floor would push it up again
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
        SlideIn(middle, size);
        if (DistSqrtFromHole < reach * (float)SpecCall.Option(eOption.IN_HOLE_DOWN_RADIUS)) AddForceImpulse(-pull * Vector3.UnitY);
    }

    /// <summary>
    /// Toys that jam over the hole hold each other up, and a square one as wide as the hole rests on its corners. What fits by its looks slips through
    /// the others after a moment, is drawn to the middle and squeezes through.
    /// </summary>
    void GiveWay()
    {
        stuckLooks = HasLostGround ? stuckLooks + 1 : 0;
        if (stuckLooks >= Patience)
        {
            Object.Layer = slipping;
            if (heightSeen - Transform.Position.Y < Falling / 2 * Pace * Time.Step) SqueezeIn();
        }
        else if (!IsInHole && Object.Layer == slipping) Object.Layer = solid;
        heightSeen = Transform.Position.Y;
    }

    /// <summary>
    /// A round hole never fills a corner, and a large one keeps off the walls: what lies there slides to it when it can't get any nearer. So does what
    /// would balance half over the rim. Dangerous things stay.
    /// </summary>
    void SlideIn(Vector3 middle, float size)
    {
        Vector2 walls = Hole.Walls, way = Hole.PositionXZ - new Vector2(middle.X, middle.Z);
        bool isInCorner = walls.X * way.X < 0 && walls.Y * way.Y < 0, isKeptOff = isInCorner || IsBehind(walls.X * way.X) || IsBehind(walls.Y * way.Y);
        float far = way.Length(), overRim = far - Hole.Radius;
        bool isBalancing = size < 2 * Hole.Radius && overRim < Overhang * size && overRim > -Overhang * size;
        if (!(isKeptOff && far < Corner * Hole.Radius || isBalancing) || SpecialType is eSpecialProp.Special_Bomb or eSpecialProp.Special_TNT) return;
        SetIsActiveted(true);
        AddForceImpulse(Slide * Rigidbody.Mass * Vector3.Normalize(new(way.X, 0, way.Y)));
    }

    /// <summary>Between the rim and a wall; or anywhere towards the wall once it has jammed.</summary>
    /// <param name="way">How far the hole lies beyond it, seen from the wall.</param>
    bool IsBehind(float way) => way < (stuckLooks >= Patience ? 0 : -Beside * Hole.Radius);

    async Task BeEaten()
    {
        IsEaten = true;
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
        IsActiveted = isActiveted;
        Rigidbody.IsKinematic = !isActiveted;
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
