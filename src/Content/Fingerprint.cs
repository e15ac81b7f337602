using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using Content.Interface;
using Content.Pictures;
using Content.Props;

namespace Content;

/// <summary>
/// A short text that changes when a recipe would give something else: it stands for all code that the recipe runs through and for the values that
/// it holds. So what was made once stays good through every rebuild that doesn't touch it.
/// </summary>
sealed class Fingerprint
{
    const int Length = 16;

    static readonly ConcurrentDictionary<MethodBase, MethodText> texts = [];

    readonly IncrementalHash hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);

    /// <summary>What has been taken in gets a number; met again, it is only named.</summary>
    readonly Dictionary<MethodBase, int> methods = [];
    readonly Dictionary<object, int> things = new(ReferenceEqualityComparer.Instance);

    Fingerprint() { }

    public static string Of(params Delegate[] recipes)
    {
        var print = new Fingerprint();
        foreach (var recipe in recipes) print.Add((object)recipe);
        return Convert.ToHexString(print.hash.GetHashAndReset())[..Length];
    }

    void Write(string text) => hash.AppendData(Encoding.UTF8.GetBytes(text + '\n'));

    bool IsNew<T>(Dictionary<T, int> known, T thing) where T : notnull
    {
        if (known.TryAdd(thing, known.Count)) return true;
        Write($"#{known[thing]}");
        return false;
    }

    void Add(MethodBase method)
    {
        if (!IsNew(methods, method)) return;
        var text = texts.GetOrAdd(method, MethodText.Of);
        hash.AppendData(text.Steps);
        foreach (object mention in text.Mentions)
            switch (mention)
            {
                case MethodBase called: Add(called); break;
                case FieldInfo constant: Add(constant.GetValue(null)); break;
                case Type made: AddAnswers(made); break;
                default: Add(mention); break;
            }
    }

    /// <summary>What an object does when it is called through its base or an interface.</summary>
    void AddAnswers(Type type)
    {
        foreach (var method in type.GetMethods(MethodText.Everything | BindingFlags.Instance))
            if (method.IsVirtual && MethodText.IsOurs(method)) Add(method);
    }

    void Add(object? value)
    {
        switch (value)
        {
            case null: Write("null"); break;
            case string text: AddNamed(text); break;
            case IFormattable or bool or char when value.GetType() is { IsPrimitive: true } or { IsEnum: true }:
                Write(Convert.ToString(value, CultureInfo.InvariantCulture)!);
                break;
            case Delegate recipe:
                if (!IsNew(things, recipe)) break;
                Add(recipe.Method);
                Add(recipe.Target);
                break;
            case IDictionary: break; // a memory, or a catalogue: what is looked up there is known by its name
            case IEnumerable list and (Array or ICollection):
                foreach (object? item in list) Add(item);
                Write("end");
                break;
            default:
                if (value.GetType().IsValueType || IsNew(things, value)) AddParts(value);
                break;
        }
    }

    void AddParts(object value)
    {
        string name = MethodText.Name(value.GetType());
        Write(name);
        bool holdsValues = name.Length == 0 || value is ValueType; // the values that a recipe has taken along, or plain ones such as vectors
        for (var type = value.GetType(); type != null && (holdsValues || MethodText.IsOurs(type)); type = type.BaseType)
        {
            foreach (var field in type.GetFields(MethodText.Everything | BindingFlags.Instance)) Add(field.GetValue(value));
            if (MethodText.IsOurs(type)) AddAnswers(type);
        }
    }

    /// <summary>The name of a prop or a drawing stands for its recipe.</summary>
    void AddNamed(string text)
    {
        Write(text);
        if (PropCatalogue.Find(text) is { } prop) Add(prop.Recipe);
        if (ArtCatalogue.Find(text) is { } art) Add(PictureStore.Recipe(text) ?? (Delegate)art.Paint);
    }
}
