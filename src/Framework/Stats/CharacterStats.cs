using Engine;

namespace Zanth.Module;

/// <summary>The stats of one character by their keys. A set may derive from another; it takes over the stats that one has at the time.</summary>
public class CharacterStats<T> : ICharacterStats where T : notnull
{
    readonly Dictionary<T, Stat<T>> DicStat = [];

    public CharacterStats(string? name = null, CharacterStats<T>? parent = null)
    {
        (Name, Parent) = (name, parent);
        foreach (var (key, stat) in parent?.DicStat ?? []) Join(key, CreateStat(stat));
        CharacterStatsManager.Add(this);
    }

    /// <summary>Raised with the set and the stat when one of them has changed.</summary>
    public event Action<CharacterStats<T>, Stat<T>>? OnChangeStat;

    public virtual string? Name { get; }
    public CharacterStats<T>? Parent { get; }
    public virtual IReadOnlyList<IStat> Stats => [.. DicStat.Values];
    public IReadOnlyDictionary<T, Stat<T>> All => DicStat;

    /// <summary>Null, with a line in the log, when there is none.</summary>
    public Stat<T>? this[T key]
    {
        get
        {
            if (DicStat.TryGetValue(key, out var stat)) return stat;
            Log.Error($"[CharacterStats] Can't found stat - {key}");
            return null;
        }
    }

    public bool Contains(T key) => DicStat.ContainsKey(key);

    public bool AddStat(T key, float initialValue)
    {
        if (Contains(key))
        {
            Log.Warning($"[CharacterStats] AddStat : Already added - {key}");
            return false;
        }
        Join(key, new(key, initialValue));
        return true;
    }

    public bool AddModifier(T key, Modifier modifier)
    {
        if (!DicStat.TryGetValue(key, out var stat))
        {
            Log.Warning($"[CharacterStats] AddModifier : Can't found stat - {key}");
            return false;
        }
        stat.Add(modifier);
        return true;
    }

    public void RemoveModifier(T key, Modifier modifier)
    {
        if (DicStat.TryGetValue(key, out var stat)) stat.Remove(modifier);
        else Log.Error($"[CharacterStats] RemoveModifier : Can't found stat - {key}");
    }

    public void RemoveModifierByID(string id)
    {
        foreach (var stat in DicStat.Values) stat.RemoveByID(id);
    }

    public void RemoveModifierBySource(object source)
    {
        foreach (var stat in DicStat.Values) stat.RemoveBySource(source);
    }

    /// <summary>Makes the stat that derives from one of the parent set.</summary>
    public virtual Stat<T> CreateStat(Stat<T> parent) => new(parent);

    public virtual void Dispose() => CharacterStatsManager.Remove(this);

    void Join(T key, Stat<T> stat)
    {
        stat.OnChangeValue += changed => OnChangeStat?.Invoke(this, changed);
        DicStat.Add(key, stat);
    }
}
