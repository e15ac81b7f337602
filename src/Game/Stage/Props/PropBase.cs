using Engine;

namespace Dunnick.InGame.Prop;

/// <summary>An object on the field: something to look at, a body, and a kind.</summary>
public abstract class PropBase(PropParts parts) : Component
{
    protected PropParts Parts => parts;

    public MeshRenderer propRenderer => parts.Renderer;
    public Body propRigidbody => parts.Body;
    public Collider propCollider => parts.Collider;
    public PropType PropType => parts.Type;

    protected InGameContext _context { get; private set; } = null!;

    /// <summary>No stage runs around a toy that is only shown.</summary>
    protected CancellationToken StageLife => _context?.StageLife ?? default;

    public void SetContext(InGameContext context) => _context = context;

    public void EnablePhysics()
    {
        propRigidbody.IsKinematic = false;
        propRigidbody.UseGravity = true;
        propCollider.Enabled = true;
    }

    public void DisablePhysics()
    {
        propRigidbody.IsKinematic = true;
        propRigidbody.UseGravity = false;
        propCollider.Enabled = false;
    }
}
