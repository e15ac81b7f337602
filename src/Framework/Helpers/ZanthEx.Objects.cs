using Engine;
using Zanth.Module;

namespace Zanth.Utils;

public static partial class ZanthEx
{
    /// <summary>The component of the first root object that has one; what lies below the roots does not count.</summary>
    public static T? FindComponent<T>(this Scene scene) where T : class =>
        scene.Roots.Select(root => root.Get<T>()).FirstOrDefault(found => found != null);

    public static Transform? FindTransform(this Transform? target, string path) => target ? target.Find(path) : null;

    public static SceneObject? FindGameObject(this Transform? target, string path) => target.FindTransform(path)?.Object;

    public static bool IsNull(this LiveObject? target) => !target;

    /// <summary>Calls for each child; when recursively, also for all below them, one generation after the other.</summary>
    public static void ForEachChild(this Transform transform, Action<Transform> onExecute, bool recursively = false) =>
        transform.ForEachChild(Always(onExecute), recursively);

    /// <summary>Calls for each child, until a call answers false.</summary>
    public static void ForEachChild(this Transform transform, Func<Transform, bool> onExecute, bool recursively = false)
    {
        var waiting = new Queue<Transform>(transform.Children);
        while (waiting.TryDequeue(out var next) && onExecute(next))
            if (recursively)
                foreach (var child in next.Children) waiting.Enqueue(child);
    }

    /// <summary>Calls for the object itself and then for each child.</summary>
    public static void ForEachChildIncludeSelf(this Transform transform, Action<Transform> onExecute, bool recursively = false) =>
        transform.ForEachChildIncludeSelf(Always(onExecute), recursively);

    /// <summary>Calls for the object itself and then for each child, until a call answers false.</summary>
    public static void ForEachChildIncludeSelf(this Transform transform, Func<Transform, bool> onExecute, bool recursively = false)
    {
        if (onExecute(transform)) transform.ForEachChild(onExecute, recursively);
    }

    public static void OnChangeComplete(this Director director, DirectorCallback callback) => director.OnChangeCompleteCallback = callback;

    static Func<Transform, bool> Always(Action<Transform> call) => transform =>
    {
        call(transform);
        return true;
    };
}
