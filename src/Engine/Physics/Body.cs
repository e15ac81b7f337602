using System.Numerics;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>Lets an object fall, push and be pushed, together with the colliders on and below it.</summary>
public sealed class Body : Component
{
    /// <summary>What is slower than this for a while falls asleep. High enough that one toy that trembles in its nook keeps no heap awake.</summary>
    const float Slow = .4f, SlowTurn = 1.2f;

    RigidBody? rigid;
    float mass = 1, linearDamping, angularDamping = .05f;
    bool kinematic, useGravity = true;
    BodyLocks locks;
    Matrix4x4 written;
    Vector3 writtenScale;
    int writtenLayer;
    Vector3 lastPosition, position;
    Quaternion lastRotation, rotation;

    internal RigidBody? Rigid => rigid;

    public float Mass { get => mass; set { mass = value; rigid?.SetMassInertia(value); } }

    /// <summary>A kinematic body goes only where code puts it.</summary>
    public bool IsKinematic { get => kinematic; set { kinematic = value; Apply(); } }

    public bool UseGravity { get => useGravity; set { useGravity = value; Apply(); } }
    public BodyLocks Locks { get => locks; set { locks = value; Apply(); } }

    /// <summary>How fast speed fades: its loss in a second, if it went on as at first, as a share of it.</summary>
    public float LinearDamping { get => linearDamping; set { linearDamping = value; Apply(); } }

    /// <summary>The same for the spin.</summary>
    public float AngularDamping { get => angularDamping; set { angularDamping = value; Apply(); } }

    /// <summary>Units a second. Setting it, or adding to it, ignores the mass.</summary>
    public Vector3 Velocity
    {
        get => rigid == null ? default : (Vector3)rigid.Velocity;
        set
        {
            if (rigid == null || kinematic) return;
            rigid.SetActivationState(true);
            rigid.Velocity = Physics.Limit(value);
        }
    }

    /// <summary>Radians a second about each axis.</summary>
    public Vector3 AngularVelocity
    {
        get => rigid == null ? default : (Vector3)rigid.AngularVelocity;
        set
        {
            if (rigid == null || kinematic) return;
            rigid.SetActivationState(true);
            rigid.AngularVelocity = value;
        }
    }

    public bool IsAsleep => rigid is { IsActive: false };

    public void WakeUp() => rigid?.SetActivationState(true);

    protected override void OnEnable()
    {
        rigid = Physics.World.CreateRigidBody();
        rigid.Tag = this;
        rigid.DeactivationThreshold = (SlowTurn, Slow);
        rigid.DeactivationTime = TimeSpan.FromSeconds(.5);
        Contacts.Watch(rigid);
        Physics.Bodies.Add(this);
        TakePose();
        Apply();
        foreach (var collider in Object.GetAllBelow<Collider>())
            if (collider.IsRunning) collider.Join();
    }

    protected override void OnDisable()
    {
        foreach (var collider in Object.GetAllBelow<Collider>(includeInactive: true))
        {
            Contacts.EndAll(collider);
            collider.Leave();
        }
        Physics.Bodies.Remove(this);
        Physics.World.Remove(rigid!);
        rigid = null;
        Transform.ShownPose = null;
    }

    internal void ShapesChanged()
    {
        if (rigid!.Shapes.Count > 0) rigid.SetMassInertia(mass);
        rigid.SetActivationState(true);
    }

    /// <summary>Takes over a pose that code has set since the last step.</summary>
    internal void Sync()
    {
        if (Object.Layer != writtenLayer)
        {
            writtenLayer = Object.Layer;
            rigid!.ClearContactCache();
            rigid.SetActivationState(true);
        }
        if (Transform.World == written) return;
        if (Transform.Scale != writtenScale)
            foreach (var collider in Object.GetAllBelow<Collider>()) collider.Sync();
        TakePose();
        rigid!.SetActivationState(true);
    }

    internal void BeforeStep()
    {
        if (kinematic || !rigid!.IsActive) return;
        // Only what moves fast enough to jump over something needs the dearer test.
        const float jumpy = .25f / Time.Step;
        bool fast = rigid.Velocity.LengthSquared() > jumpy * jumpy;
        if (rigid.EnableCcd != fast) rigid.EnableCcd = fast;
    }

    internal void AfterStep()
    {
        if (kinematic || !rigid!.IsActive && lastPosition == position && lastRotation == rotation) return;
        if (rigid.Velocity.LengthSquared() > Physics.TopSpeed * Physics.TopSpeed) rigid.Velocity = Physics.Limit(rigid.Velocity);
        (lastPosition, lastRotation) = (position, rotation);
        (position, rotation) = (rigid.Position, rigid.Orientation);
        Transform.SetPose(position, rotation);
        written = Transform.World;
    }

    /// <summary>Steps and frames don't keep pace, so a moving body is drawn between its last two poses.</summary>
    internal void Show(float betweenSteps)
    {
        bool moves = (lastPosition != position || lastRotation != rotation) && Transform.World == written;
        Transform.ShownPose = !moves ? null
            : Matrix4x4.CreateScale(Transform.Scale)
            * Matrix4x4.CreateFromQuaternion(Quaternion.Slerp(lastRotation, rotation, betweenSteps))
            * Matrix4x4.CreateTranslation(Vector3.Lerp(lastPosition, position, betweenSteps));
    }

    void TakePose()
    {
        written = Transform.World;
        writtenScale = Transform.Scale;
        writtenLayer = Object.Layer;
        lastPosition = position = Transform.Position;
        lastRotation = rotation = Transform.Rotation;
        rigid!.Position = position;
        rigid.Orientation = rotation;
        foreach (var shape in rigid.Shapes) shape.UpdateWorldBoundingBox();
    }

    void Apply()
    {
        if (rigid == null) return;
        var motion = kinematic ? MotionType.Kinematic : MotionType.Dynamic;
        bool switched = rigid.MotionType != motion;
        if (switched)
        {
            rigid.MotionType = motion;
            rigid.Velocity = rigid.AngularVelocity = JVector.Zero;
        }
        if (!useGravity && rigid.AffectedByGravity) rigid.Data.DeltaVelocity = JVector.Zero; // the world prepares a step's pull ahead
        rigid.AffectedByGravity = useGravity;
        rigid.AllowedMotion = MotionAxes.All & ~(MotionAxes)(int)locks;
        rigid.Damping = (Math.Clamp(linearDamping * Time.Step, 0, 1), Math.Clamp(angularDamping * Time.Step, 0, 1));
        if (!kinematic) rigid.SetActivationState(true);
        else if (switched)
            foreach (var collider in Object.GetAllBelow<Collider>()) Contacts.EndUnpushed(collider);
    }
}
