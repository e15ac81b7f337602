/*
 * Keeps the first instance created for each T in a static slot until it is destroyed; later ones
 * destroy themselves.
 */
using Engine;

namespace Zanth.Module;

/// <summary>A manager of which there is one; its scene brings it along.</summary>
public abstract class Manager<T> : Manager where T : Manager<T>
{
    static T? _inst;

    public static T? Inst => _inst.OrNull();

    protected virtual void OnFireAwake() { }
    protected virtual void OnFireDestroy() { }

    protected override void OnCreate()
    {
        if (!_inst) _inst = (T)this;
        else
        {
            Destroy();
            Log.Error($"[Mangaer] Initialize : {GetType()} has been registered multiple times.", this);
        }
        OnFireAwake();
    }

    protected override void OnDestroy()
    {
        // A duplicate being destroyed fails this test, so the first instance stays registered.
        if (_inst == this) _inst = null;
        OnFireDestroy();
    }
}
