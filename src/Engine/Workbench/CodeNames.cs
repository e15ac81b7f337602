using System.Collections;
using System.Reflection;

namespace Engine;

/// <summary>
/// Finds controls by what the code calls them, so that scripts outlive every change of a screen's tree: <c>PopupPause.Hide</c> is the control that
/// calls this method, <c>PopupNickName.inputField</c> the one that stands in this field of a living component. For a method that a screen has from
/// elsewhere the screen's own name will do.
/// </summary>
static class CodeNames
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    public static Target? Find(string name)
    {
        if (name.Split('.') is not [var type, var member]) return null;
        var all = Scenes.FindAll<Component>().Where(component => component.IsRunning).ToArray();
        return Targets.Best(Callers(all, type, member).Concat(Fields(all, type, member)));
    }

    static IEnumerable<SceneObject> Callers(Component[] all, string type, string member) =>
        from control in all
        where control is ITouchTarget && Relays(control).SelectMany(relay => relay.Listeners).Any(listener => Calls(control, listener, type, member))
        select control.Object;

    static IEnumerable<IRelay> Relays(Component control) =>
        from property in control.GetType().GetProperties()
        where property.PropertyType.IsAssignableTo(typeof(IRelay))
        select (IRelay)property.GetValue(control)!;

    static bool Calls(Component control, Delegate listener, string type, string member)
    {
        var target = listener.Target?.GetType();
        // A lambda's own target may be a box of the compiler for what it captures; the class that it was written in stands around that.
        while (target is { DeclaringType: { } outer } && target.Name[0] == '<') target = outer;
        return CompiledCode.Meant(listener.Method).Any(called => called.Name == member && called.DeclaringType is { } declaring
            && (Family(declaring).Contains(type) || declaring.IsAssignableFrom(target) && Family(target).Contains(type) || IsIn(control, type)));
    }

    static bool IsIn(Component control, string screen)
    {
        for (var at = control.Object; at != null; at = at.Parent)
            if (at.Components.Any(component => Family(component.GetType()).Contains(screen))) return true;
        return false;
    }

    static IEnumerable<SceneObject> Fields(Component[] all, string type, string member) =>
        from component in all
        where Family(component.GetType()).Contains(type)
        from widget in Widgets(Value(component, member))
        select widget;

    static object? Value(Component component, string member)
    {
        for (var type = component.GetType(); type != null; type = type.BaseType)
            if (type.GetField(member, Own) is { } field) return field.GetValue(component);
            else if (type.GetProperty(member, Own) is { CanRead: true } property) return property.GetValue(component);
        return null;
    }

    static IEnumerable<SceneObject> Widgets(object? value) => value switch
    {
        SceneObject { IsGone: false } widget => [widget],
        Component { IsGone: false } part => [part.Object],
        LiveObject or null => [],
        IEnumerable several => several.Cast<object?>().SelectMany(Widgets),
        _ => [],
    };

    /// <summary>The names of a class and all that it derives from.</summary>
    static IEnumerable<string> Family(Type? type)
    {
        for (; type != null; type = type.BaseType) yield return type.Name.Split('`')[0];
    }
}
