namespace Zanth.Module;

/// <summary>
/// A value made of a base and of modifiers, which act in a fixed order: add, percent, multiply, reduce, subtract. It may derive from a parent,
/// whose value without post modifiers is part of its base, and whose post modifiers act on it too.
/// </summary>
/// <typeparam name="T">What the stats are known by.</typeparam>
public class Stat<T> : IStat where T : notnull
{
    readonly T? _key;
    readonly Stat<T>? _parent;
    readonly Dictionary<ModifierType, HashSet<Modifier>> _modifiers = [];
    bool _isDirty = true;
    float _baseValue, _lastBaseValue, _value, _valueWithoutPost;

    public Stat(T key, float initialValue)
    {
        _key = key;
        InitialValue = _baseValue = initialValue;
    }

    public Stat(Stat<T> parent, float initialValue = 0)
    {
        _parent = parent;
        InitialValue = _baseValue = initialValue;
        parent.OnChangeValue += _ => Changed();
    }

    /// <summary>Raised when modifiers have changed, its own or its parent's.</summary>
    public event Action<Stat<T>>? OnChangeValue;

    /// <summary>The one of the stat at the top.</summary>
    public T Key => _parent is null ? _key! : _parent.Key;

    public virtual string Name => $"{Key}";
    public virtual float InitialValue { get; }

    /// <summary>What is written is the stat's own share; what is read includes the parent's value.</summary>
    public virtual float BaseValue { get => _baseValue + (_parent?.ValueWithoutPost ?? 0); set => _baseValue = value; }

    public virtual float Value
    {
        get
        {
            Refresh();
            return _value;
        }
    }

    float ValueWithoutPost
    {
        get
        {
            Refresh();
            return _valueWithoutPost;
        }
    }

    public virtual IReadOnlyCollection<Modifier> GetModifiers(ModifierType modifierType) =>
        _modifiers.TryGetValue(modifierType, out var all) ? all : [];

    public void Add(Modifier modifier)
    {
        if (!_modifiers.TryGetValue(modifier.Type, out var all)) _modifiers[modifier.Type] = all = [];
        all.Add(modifier);
        Changed();
    }

    public void Remove(Modifier modifier)
    {
        if (_modifiers.TryGetValue(modifier.Type, out var all) && all.Remove(modifier)) Changed();
    }

    public void RemoveByID(string? id)
    {
        if (!string.IsNullOrEmpty(id)) RemoveAll(modifier => modifier.GroupID == id);
    }

    public void RemoveBySource(object? source)
    {
        if (source != null) RemoveAll(modifier => ReferenceEquals(modifier.Source, source));
    }

    void RemoveAll(Predicate<Modifier> match)
    {
        if (_modifiers.Values.Sum(all => all.RemoveWhere(match)) > 0) Changed();
    }

    protected virtual float CalculateValue(bool withPostModifier)
    {
        var value = CalculateAdd(BaseValue, withPostModifier);
        value = CalculatePercent(value, withPostModifier);
        value = CalculateMultiply(value, withPostModifier);
        value = CalculateReduce(value, withPostModifier);
        return CalculateSubtract(value, withPostModifier);
    }

    protected float CalculateAdd(float value, bool withPost) => value + Sum(ModifierType.Add, withPost);
    protected float CalculatePercent(float value, bool withPost) => value * (1 + Sum(ModifierType.Percent, withPost));
    protected float CalculateMultiply(float value, bool withPost) =>
        Acting(ModifierType.Multiply, withPost).Aggregate(value, (all, one) => all * (1 + one.Value));
    protected float CalculateReduce(float value, bool withPost) => value * MathF.Max(1 - Sum(ModifierType.Reduce, withPost), 0);
    protected float CalculateSubtract(float value, bool withPost) => value - Sum(ModifierType.Subtract, withPost);

    float Sum(ModifierType type, bool withPost) => Acting(type, withPost).Sum(modifier => modifier.Value);

    /// <summary>The stat's own modifiers, then the post ones from the top of the line down.</summary>
    IEnumerable<Modifier> Acting(ModifierType type, bool withPost)
    {
        var own = GetModifiers(type).Where(modifier => !modifier.IsPost);
        return withPost ? own.Concat(Post(type)) : own;
    }

    IEnumerable<Modifier> Post(ModifierType type) => (_parent?.Post(type) ?? []).Concat(GetModifiers(type).Where(modifier => modifier.IsPost));

    void Refresh()
    {
        var baseValue = BaseValue;
        if (!_isDirty && _lastBaseValue == baseValue) return;
        _lastBaseValue = baseValue;
        _value = CalculateValue(true);
        _valueWithoutPost = CalculateValue(false);
        _isDirty = false;
    }

    void Changed()
    {
        _isDirty = true;
        OnChangeValue?.Invoke(this);
    }
}
