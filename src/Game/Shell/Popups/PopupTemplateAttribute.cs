using Engine;

/// <summary>Above the method that builds a popup: <see cref="PopupManager"/> makes this kind with it.</summary>
public sealed class PopupTemplateAttribute(ePopupType type) : TemplateAttribute(Path.ChangeExtension(PopupManager.AddressOf(type), null))
{
    public ePopupType Type => type;
}
