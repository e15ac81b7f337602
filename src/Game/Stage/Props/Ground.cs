using Engine;

namespace Dunnick.InGame;

/// <summary>Calms the props that lie on it: while they touch the ground they don't turn.</summary>
public sealed class Ground : Component, IContactListener
{
    readonly record struct SavedState(BodyLocks Constraints, float AngularDamping);

    readonly Dictionary<Body, SavedState> _saved = [];
    readonly Dictionary<Body, int> _contactCounts = [];

    public BodyLocks _freezeAxes { private get; init; } = BodyLocks.Turn;
    public float _angularDampingOnContact { private get; init; } = 8;
    public bool _zeroAngularVelocityOnStay { private get; init; }

    public void OnContactBegin(Contact contact)
    {
        if (PropBody(contact) is not { } body) return;
        _saved.TryAdd(body, new(body.Locks, body.AngularDamping));
        _contactCounts[body] = _contactCounts.GetValueOrDefault(body) + 1;
        body.Locks = _saved[body].Constraints | _freezeAxes;
        body.AngularDamping = _angularDampingOnContact;
    }

    public void OnContactStay(Contact contact)
    {
        if (_zeroAngularVelocityOnStay && PropBody(contact) is { } body) body.AngularVelocity = default;
    }

    public void OnContactEnd(Contact contact)
    {
        if (PropBody(contact) is not { } body || !_contactCounts.TryGetValue(body, out int count)) return;
        if (count > 1)
        {
            _contactCounts[body] = count - 1;
            return;
        }
        _contactCounts.Remove(body);
        if (_saved.Remove(body, out var saved)) Restore(body, saved);
    }

    protected override void OnDisable()
    {
        foreach (var (body, saved) in _saved)
            if (body) Restore(body, saved);
        _saved.Clear();
        _contactCounts.Clear();
    }

    static void Restore(Body body, SavedState saved) => (body.Locks, body.AngularDamping) = (saved.Constraints, saved.AngularDamping);

    static Body? PropBody(Contact contact) => contact.OtherBody is { } body && body.Object.GetAbove<Prop.PropBase>() != null ? body : null;
}
