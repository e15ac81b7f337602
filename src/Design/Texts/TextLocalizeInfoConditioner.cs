using Engine;

/// <summary>Ends the binding of a label to its text when the label is hidden or destroyed.</summary>
public sealed class TextLocalizeInfoConditioner : Component
{
    protected override void OnDisable() => TryRemove();

    public void TryRemove()
    {
        if (Get<Label>() is { } label) LanguageManager.Inst.RemoveTextLocalizeInfo(label);
    }
}
