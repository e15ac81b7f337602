using Engine;

namespace Brasswick.gRPC;

/// <summary>A database of which the program has one.</summary>
public abstract class InternalLiteDB<T>(string tag, string fileName) : InternalLiteDB(tag, fileName) where T : InternalLiteDB<T>, new()
{
    static T? _instance;

    static InternalLiteDB() => StaticState.OnReset(ReloadDomain, outlivesRestart: true);

    public static T Instance => _instance ??= new T();

    /// <summary>Closes the file; the next use opens it again.</summary>
    static void ReloadDomain()
    {
        _instance?.Close();
        _instance = null;
    }
}
