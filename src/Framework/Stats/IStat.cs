namespace Zanth.Module;

/// <summary>A value made of a base and its modifiers.</summary>
public interface IStat
{
    float InitialValue { get; }
    float BaseValue { get; set; }
    float Value { get; }
    string Name { get; }

    IReadOnlyCollection<Modifier> GetModifiers(ModifierType modifierType);
}
