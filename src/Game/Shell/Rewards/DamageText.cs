using Content.Interface;
using Engine;

/// <summary>What a floating text is about; each kind has a look of its own.</summary>
public enum eDamageTextType { NONE, NORMAL, LEVEL_UP }

/// <summary>A short text that rises from something and fades.</summary>
public sealed class DamageText : Component
{
    const float Stays = 2;

    public Label txtMesh = null!;
    eDamageTextType _type;
    float rise, fading;
    Widget words = null!;
    CanvasGroup group = null!;

    /// <summary>These come in crowds: each makes room for the next.</summary>
    [Template("DAMAGE_TEXT/DamageText_NORMAL")]
    static SceneObject Normal() => Build(Kit.Title.At(46), rise: 190, fading: 1.4f);

    [Template("DAMAGE_TEXT/DamageText_LEVEL_UP")]
    static SceneObject LevelUp() => Build(Kit.Title.On(Tone.Green).At(84));

    [Template("DAMAGE_TEXT/DamageText_NONE")]
    static SceneObject Plain() => Build(Kit.Count.At(48));

    static SceneObject Build(TextLook look, float rise = 80, float fading = .6f)
    {
        var text = new DamageText { group = new(), rise = rise, fading = fading };
        return new Widget(At.Centre(0, 0), nameof(DamageText)) { text, text.group, (text.words = new Words(out text.txtMesh, look, At.Centre(600, 110))) };
    }

    public void Init(eDamageTextType type, string str)
    {
        (_type, txtMesh.Text, group.Alpha) = (type, str, 1);
        words.Rect.AnchoredPosition = default;
        words.Rect.LocalScale = new(.4f);
        words.Rect.ScaleTo(1, .25f).Ease(Ease.OutBack);
        words.Rect.MoveLocalYTo(rise, Stays).Ease(Ease.OutCubic);
        group.FadeTo(0, fading).Delay(Stays - fading);
        if (type == eDamageTextType.NORMAL) Transform.MoveToBack(); // what is rarer stays legible
        Remove().RunAlone();
    }

    /// <summary>Back into its pool.</summary>
    public void DestroyItem() => SpawnPool.Named(nameof(ePoolType.DAMAGE_TEXT)).Return(Object);

    async Task Remove()
    {
        await Wait.Seconds(Stays, Life);
        DestroyItem();
    }

    protected override void OnDisable()
    {
        Tweens.StopAll(words.Rect);
        Tweens.StopAll(group);
    }

    public override string ToString() => $"{_type} \"{txtMesh.Text}\"";
}
