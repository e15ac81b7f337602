namespace Engine;

/// <summary>
/// A piece of behaviour on a <see cref="SceneObject"/>. Override the callbacks you need; those you leave alone cost nothing.
/// Their order: created once, enabled, started once before the first frame or physics step, then every frame, disabled, destroyed once.
/// </summary>
public abstract class Component : LiveObject
{
    SceneObject? owner;
    bool enabled = true;

    CancellationTokenSource? life;

    internal Age Stage;
    internal CallbackSlots Slots = CallbackSlots.None;
    internal List<Routine>? Routines;

    internal enum Age : byte { Unborn, BeingCreated, Created, Enabled, Dead }

    /// <summary>The object this component sits on.</summary>
    public SceneObject Object => owner ?? throw new InvalidOperationException($"{GetType().Name} sits on no object yet.");

    public Transform Transform => Object.Transform;

    /// <summary>Switches the repeating callbacks of this component alone.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            FollowSwitches();
        }
    }

    /// <summary>Alive, switched on, and on an object that is active with all its ancestors.</summary>
    public bool IsRunning => Stage == Age.Enabled;

    /// <summary>
    /// Ends when the component is next disabled, by whatever switch, or destroyed. Whatever waits or listens for it takes this token.
    /// </summary>
    public CancellationToken Life => Stage == Age.Dead ? new(canceled: true) : (life ??= new()).Token;

    /// <summary>Runs inside the call that brings the component to life, before any other callback.</summary>
    protected virtual void OnCreate() { }
    protected virtual void OnEnable() { }
    protected virtual void OnStart() { }
    protected virtual void OnPhysicsStep() { }
    protected virtual void OnUpdate() { }
    protected virtual void OnLateUpdate() { }
    protected virtual void OnDisable() { }
    protected virtual void OnDestroy() { }

    /// <summary>True when the window was minimised or hidden, false when it is back.</summary>
    protected virtual void OnPause(bool paused) { }
    protected virtual void OnFocus(bool focused) { }
    protected virtual void OnQuit() { }

    public T? Get<T>() where T : class => Object.Get<T>();

    public override void DestroyNow()
    {
        if (IsGone) return;
        End();
        owner?.Remove(this);
    }

    public override string ToString() => $"{GetType().Name} on {owner?.Name ?? "nothing"}";

    internal SceneObject? Owner => owner;

    internal void Attach(SceneObject to)
    {
        if (owner != null) throw new InvalidOperationException($"{this} can't be added to {to.Name} as well.");
        owner = to;
    }

    internal void Create()
    {
        if (Stage != Age.Unborn || IsGone) return;
        // An object that moves elsewhere while it is created must not be enabled before its callback has ended.
        Stage = Age.BeingCreated;
        Guard(OnCreate);
        if (Stage == Age.BeingCreated) Stage = Age.Created;
    }

    /// <summary>Brings the enabled state in line with the switches of the component and its object.</summary>
    internal void FollowSwitches()
    {
        bool wanted = enabled && owner is { IsActive: true };
        if (wanted && Stage == Age.Created)
        {
            Stage = Age.Enabled;
            Callbacks.Add(this);
            Guard(OnEnable);
        }
        else if (!wanted && Stage == Age.Enabled) Disable();
        if (owner is not { IsActive: true }) StopAllRoutines();
    }

    internal void Disable()
    {
        if (Stage != Age.Enabled) return;
        Stage = Age.Created;
        Callbacks.Remove(this);
        EndLife();
        Guard(OnDisable);
    }

    void EndLife()
    {
        var ending = life;
        life = null;
        if (ending != null) Guard(ending.Cancel);
    }

    internal void End()
    {
        if (Stage == Age.Dead) return;
        Disable();
        bool lived = Stage != Age.Unborn;
        Stage = Age.Dead;
        EndLife();
        StopAllRoutines();
        if (lived) Guard(OnDestroy);
        IsGone = true;
    }

    internal void Start() => Guard(OnStart);
    internal void PhysicsStep() => OnPhysicsStep();
    internal void Update() => OnUpdate();
    internal void LateUpdate() => OnLateUpdate();
    internal void Pause(bool paused) => OnPause(paused);
    internal void Focus(bool focused) => OnFocus(focused);
    internal void Quit() => OnQuit();

    void Guard(Action callback)
    {
        try { callback(); }
        catch (Exception error) { Log.Exception(error, this); }
    }

    // ---- frame-stepped routines ---------------------------------------------------------------------------------

    /// <summary>
    /// Runs a routine step by step; the first step runs inside this call. It may yield null (next frame), a <see cref="Wait"/>, a task,
    /// another routine, or a <see cref="CustomWait"/>. It ends by itself when this object becomes inactive or is destroyed.
    /// </summary>
    public Routine StartRoutine(System.Collections.IEnumerator steps) => Routine.Start(this, steps);

    public void StopRoutine(Routine? routine) => routine?.Stop();

    public void StopAllRoutines()
    {
        while (Routines is { Count: > 0 }) Routines[^1].Stop();
    }
}
