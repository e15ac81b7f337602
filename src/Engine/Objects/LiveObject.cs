using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>
/// Anything with a life that ends: scene objects and their components. A reference to a destroyed one stays valid but counts as false,
/// so <c>if (popup)</c> asks for a living popup while <c>popup is null</c> stays the plain test.
/// </summary>
public abstract class LiveObject
{
    static int lastId;

    /// <summary>Unique within one run and never 0.</summary>
    public int InstanceId { get; } = Interlocked.Increment(ref lastId);

    /// <summary>Set once, when the destruction callbacks have run.</summary>
    public bool IsGone { get; private protected set; }

    /// <summary>Destroys the object at the end of the frame; until then it works as before.</summary>
    public void Destroy() => Graveyard.Mark(this);

    /// <summary>Destroys the object inside this call: no look-up finds it afterwards.</summary>
    public abstract void DestroyNow();

    public static implicit operator bool([NotNullWhen(true)] LiveObject? handle) => handle is { IsGone: false };
}

/// <summary>Short ways to go on with a handle only while its object lives.</summary>
public static class LiveObjectExtensions
{
    /// <summary>The object itself, or null once it has been destroyed: <c>target.OrNull()?.Hide()</c>.</summary>
    public static T? OrNull<T>(this T? handle) where T : LiveObject => handle ? handle : null;
}
