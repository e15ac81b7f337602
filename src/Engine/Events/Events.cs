namespace Engine;

/// <summary>Raising events so that one failing listener stops nobody else.</summary>
public static class Events
{
    public static void Raise(this Action? listeners)
    {
        if (listeners == null) return;
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try { listener(); }
            catch (Exception error) { Log.Exception(error, listener.Target); }
    }

    public static void Raise<T>(this Action<T>? listeners, T value)
    {
        if (listeners == null) return;
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try { listener(value); }
            catch (Exception error) { Log.Exception(error, listener.Target); }
    }
}
