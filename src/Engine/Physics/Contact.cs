namespace Engine;

/// <summary>Two colliders that touch, seen from one of them.</summary>
public readonly record struct Contact(Collider Own, Collider Other)
{
    /// <summary>The other side's body; null when it is a fixed thing.</summary>
    public Body? OtherBody => Other.Body;
}

/// <summary>
/// A component that hears of contacts of the colliders on its object and, when a <see cref="Body"/> sits there too, of those below it.
/// Every begin has its end, also when a collider is switched off, deactivated or destroyed: then inside that call.
/// </summary>
public interface IContactListener
{
    void OnContactBegin(Contact contact) { }

    /// <summary>Once in every physics step while the contact lasts.</summary>
    void OnContactStay(Contact contact) { }

    void OnContactEnd(Contact contact) { }
}
