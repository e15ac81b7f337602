using Engine;

namespace Zanth.Module;

/// <summary>Marks an object so that others find it by its tag, for as long as it is enabled: rewards fly to the gold counter.</summary>
public sealed class ObjectReference(eObjectRefType type) : Component
{
    /// <summary>The marked objects, those enabled first in front. A tag without objects has no entry.</summary>
    static readonly Dictionary<eObjectRefType, List<ObjectReference>> DicTypeReference = [];

    public eObjectRefType Type => type;

    /// <summary>The component of an object with this tag; false when there is no such object. The object may still lack the component.</summary>
    public static bool TryGetReference<T>(eObjectRefType type, out T? result) where T : class
    {
        result = DicTypeReference.TryGetValue(type, out var marked) ? marked[0].Get<T>() : null;
        return marked != null;
    }

    /// <summary>The component of each object with this tag.</summary>
    public static bool TryGetReferenceList<T>(eObjectRefType type, out IReadOnlyList<T?> result) where T : class
    {
        result = DicTypeReference.TryGetValue(type, out var marked) ? marked.ConvertAll(one => one.Get<T>()) : [];
        return marked != null;
    }

    protected override void OnEnable()
    {
        if (!DicTypeReference.TryGetValue(type, out var marked)) DicTypeReference[type] = marked = [];
        marked.Add(this);
    }

    protected override void OnDisable()
    {
        var marked = DicTypeReference[type];
        marked.Remove(this);
        if (marked.Count == 0) DicTypeReference.Remove(type);
    }
}
