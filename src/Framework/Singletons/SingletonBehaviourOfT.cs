using System.Reflection;
using Engine;
using Zanth.Utils;

namespace Zanth.Pattern;

/// <summary>Base of the component managers: the one T in all scenes, found or created on first use. Main thread only.</summary>
public abstract class SingletonBehaviour<T> : SingletonBehaviour where T : SingletonBehaviour<T>
{
    protected static T? _inst;
    static bool IsQuitting;

    static SingletonBehaviour() => StaticState.OnReset(() =>
    {
        _inst = null;
        CachedTransform = null;
        IsInstantiated = IsQuitting = false;
    }, outlivesRestart: true);

    /// <summary>
    /// The manager. During a soft restart, and for types that are never made by code, there may be none: ask <see cref="IsInstantiated"/> first.
    /// </summary>
    public static T Inst
    {
        get
        {
            if (!IsInstantiated && !IsLock) CreateInstance();
            return _inst!;
        }
    }

    /// <summary>Whether the manager exists; never creates it.</summary>
    public static bool IsInstantiated { get; protected set; }

    /// <summary>The place of a manager that was made by being asked for.</summary>
    public static Transform? CachedTransform { get; private set; }

    /// <summary>Whether the manager's object survives scene changes.</summary>
    public abstract bool IsDontDestroy { get; }

    static void CreateInstance()
    {
        var living = Scenes.FindAll<T>();
        if (living.Count > 0)
        {
            var chosen = living.Find(one => one.Object.Parent != null) ?? living.Find(one => one.Get<DontDestroyObject>() != null) ?? living[0];
            foreach (var other in living)
                if (other != chosen) other.DestroyBeside(chosen);
            _inst = chosen;
            chosen.Object.Active = true;
        }
        else
        {
            if (typeof(T).IsDefined(typeof(NoneSingletonPrefabAttribute))) return;
            var made = Make();
            // The new component's creation callback has registered it, unless its object starts switched off.
            if (!_inst) _inst = made.Get<T>();
            if (!_inst)
            {
                var component = Activator.CreateInstance<T>();
                made.Add(component);
                _inst = component;
            }
            CachedTransform = made.Transform;
        }
        IsInstantiated = true;
    }

    static SceneObject Make()
    {
        var type = typeof(T).FullName;
        if (typeof(T).GetCustomAttribute<SingletonPrefabAttribute>() is not { Name: { Length: > 0 } name })
            return SceneObject.Create(type.GetLastScope('.'));
        var made = BuiltIn.Template(name)?.Build()
            ?? throw new InvalidOperationException($"Could not find Prefab \"{name}\" on Resources for Singleton of type \"{type}\".");
        made.Name = name;
        return made.Place();
    }

    /// <summary>Ends a superfluous manager with its object, but never the object that the registered one sits on.</summary>
    void DestroyBeside(T registered)
    {
        if (Object == registered.Object) Destroy();
        else Object.Destroy();
    }

    protected override void OnCreate()
    {
        if (!_inst) CreateInstance();
        // Below a parent the manager lives as long as that does, so the managers on the persistent root end with it.
        if (IsDontDestroy && Object.Parent == null) Object.KeepAcrossScenes();
        if (_inst && this != _inst) DestroyBeside(_inst);
        base.OnCreate();
    }

    protected override void OnDestroy()
    {
        IsInstantiated = false;
        if (IsDontDestroy || this == _inst && IsQuitting) _inst = null;
        base.OnDestroy();
    }

    protected override void OnQuit()
    {
        if (this != _inst) return;
        IsInstantiated = false;
        IsQuitting = true;
        base.OnQuit();
    }
}
