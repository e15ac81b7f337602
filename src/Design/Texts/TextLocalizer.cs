using System.Collections;
using Engine;

/// <summary>Keeps a fixed label in the player's language.</summary>
public sealed class TextLocalizer(string key) : Component
{
    Label? _text;
    LanguageManager.eLanguage curLanguage;

    /// <summary>Whether the label has shown its text at least once.</summary>
    public bool Done { get; private set; }

    public void UpdateText()
    {
        if (key != "" && _text) _text.Text = key.Localize();
        curLanguage = LanguageManager.Inst.language;
        Done = true;
    }

    protected override void OnCreate() => _text = Get<Label>();
    protected override void OnEnable() => StartRoutine(Show());
    protected override void OnDisable() => LanguageManager.Inst.RemoveTextLocalizer(this);

    IEnumerator Show()
    {
        while (!SpecDataManager.Inst.IsInitialized) yield return null;
        if (curLanguage != LanguageManager.Inst.language) UpdateText();
        LanguageManager.Inst.AddTextLocalizer(this);
    }
}
