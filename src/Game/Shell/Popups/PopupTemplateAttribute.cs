using System.Reflection;
using Engine;

/// <summary>Above the method that builds a popup, in the popup's own class: <see cref="PopupManager"/> makes this kind with it.</summary>
public sealed class PopupTemplateAttribute(ePopupType type) : TemplateAttribute(Path.ChangeExtension(PopupManager.AddressOf(type), null))
{
    public ePopupType Type => type;

    /// <summary>The kind that a class is the popup of.</summary>
    internal static class TypeOf<T> where T : PopupBase
    {
        public static readonly ePopupType Value = typeof(T)
            .GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
            .Select(method => method.GetCustomAttribute<PopupTemplateAttribute>())
            .First(template => template != null)!.Type;
    }
}
