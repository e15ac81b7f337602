using System.Reflection;

namespace Engine;

/// <summary>
/// The catalogue of everything that is asked for by key: templates, scenes, pictures, data. An entry is made when it is first wanted and dropped
/// when its last user has let go of it.
/// </summary>
public static class Assets
{
    sealed class Entry(Func<object> make, bool onWorker)
    {
        public readonly Func<object> Make = make;
        public readonly bool OnWorker = onWorker;
        public Task<object?>? Loading;
        public int Users;

        /// <summary>Set aside by <see cref="ForgetUnused"/>; still good should somebody hold it.</summary>
        public WeakReference? Forgotten;
    }

    static readonly Dictionary<string, Entry> entries = [];

    /// <summary>Adds an entry, or replaces the one of this key. What takes longer than a frame should be made on a worker thread.</summary>
    public static void Register<T>(string key, Func<T> make, bool onWorker = false) where T : class => entries[key] = new(make, onWorker);

    public static bool Exists(string key) => entries.ContainsKey(key);

    /// <summary>Starts loading; never blocks. A key that does not exist gives a finished handle without a result.</summary>
    public static AssetHandle<T> Load<T>(string key) where T : class
    {
        if (!entries.TryGetValue(key, out var entry))
        {
            Log.Error($"There is no asset \"{key}\".");
            return new(null, null);
        }
        entry.Users++;
        return new(Begin(entry, key), () => Release(entry));
    }

    /// <summary>The asset at once, made inside this call when need be; null when there is none of this key and type.</summary>
    public static T? Get<T>(string key) where T : class =>
        entries.TryGetValue(key, out var entry) ? Background.Finish(Begin(entry, key)) as T : null;

    /// <summary>Makes the template of this key live; null when there is none.</summary>
    public static SceneObject? Instantiate(string key, SceneObject? parent = null)
    {
        if (Get<Template>(key) is { } template) return template.Instantiate(parent);
        Log.Error($"There is no template \"{key}\".");
        return null;
    }

    /// <summary>Leaves to the garbage collector what no handle and no object holds any more; it is made anew when wanted again.</summary>
    public static void ForgetUnused()
    {
        foreach (var entry in entries.Values)
            if (entry is { Users: 0, Loading: { IsCompletedSuccessfully: true, Result: { } asset } })
                (entry.Forgotten, entry.Loading) = (new(asset), null);
    }

    /// <summary>Adds what the static methods of a program part offer through their attributes.</summary>
    public static void Discover(Assembly part)
    {
        const BindingFlags statics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        Dictionary<string, MethodInfo> builders = [];
        foreach (var method in part.GetTypes().Where(type => !type.ContainsGenericParameters).SelectMany(type => type.GetMethods(statics)))
        {
            foreach (object mark in method.GetCustomAttributes(inherit: false)) // to ask for each kind would take as long each time
                switch (mark)
                {
                    case TemplateAttribute template:
                        if (!builders.TryAdd(template.Key, method))
                            throw new InvalidOperationException($"{builders[template.Key].DeclaringType} and {method.DeclaringType} both build \"{template.Key}\".");
                        Register(template.Key, () => new Template(template.Name, Builder(method)));
                        break;
                    case SceneTemplateAttribute scene:
                        Register(scene.Key, () => new SceneTemplate(scene.Name, method.CreateDelegate<Func<IEnumerable<SceneObject>>>()));
                        break;
                    case AssetAttribute asset: Register(asset.Key, method.CreateDelegate<Func<object>>()); break;
                    case StartHookAttribute hook: StartHooks.Add(hook.Moment, method.CreateDelegate<Action>()); break;
                }
        }
    }

    static Func<SceneObject> Builder(MethodInfo method)
    {
        int handedOut = method.GetParameters().Length;
        if (handedOut == 0) return method.CreateDelegate<Func<SceneObject>>();
        return () => (SceneObject)method.Invoke(null, BindingFlags.DoNotWrapExceptions, null, new object?[handedOut], null)!;
    }

    static Task<object?> Begin(Entry entry, string key)
    {
        if (entry.Loading == null && entry.Forgotten?.Target is { } held) entry.Loading = Task.FromResult<object?>(held);
        return entry.Loading ??= entry.OnWorker && MainThread.IsCurrent ? Background.Make(Make) : Task.FromResult(Make());

        object? Make()
        {
            try { return entry.Make(); }
            catch (Exception error)
            {
                Log.Exception(error, key);
                return null;
            }
        }
    }

    static void Release(Entry entry)
    {
        if (--entry.Users > 0 || entry.Loading is not { } loading) return;
        entry.Loading = null;
        if (loading is { IsCompletedSuccessfully: true, Result: IDisposable disposable }) disposable.Dispose();
    }
}

/// <summary>An asset on its way. It stays valid until released; a failed load is a finished handle without a result.</summary>
public sealed class AssetHandle<T> where T : class
{
    readonly Task<object?>? loading;
    Action? release;

    internal AssetHandle(Task<object?>? loading, Action? release) => (this.loading, this.release) = (loading, release);

    public bool IsDone => loading is null or { IsCompleted: true };
    public T? Result => release != null && loading is { IsCompletedSuccessfully: true } ? loading.Result as T : null;

    public void Release()
    {
        release?.Invoke();
        release = null;
    }

    public async Task<T?> AsTask()
    {
        await Wait.Until(() => IsDone);
        return Result;
    }
}
