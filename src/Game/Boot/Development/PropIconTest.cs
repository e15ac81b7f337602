using Content.Interface;
using Engine;

/// <summary>The icon of one prop, large: to see how a toy stands, and whether it fills its card.</summary>
sealed class PropIconTest : Component
{
    public Image icon = null!;
    public Label txtName = null!;
    public PropType propType = PropType.P1_Apple_Red_M;

    [Showcase("prop-icon")]
    static SceneObject Build()
    {
        var test = new PropIconTest();
        return new Widget(At.Fill(), "Prop icon")
        {
            test, new Canvas(), new Image(Kit.Table),
            new Drawn(Cells.Plate(Tone.Cream), At.Centre(860, 860, y: 100)) { new Widget(At.Fill(60, 60, 60, 60), "Icon") { (test.icon = new Image()) } },
            new Words(out test.txtName, Kit.Title, At.Bottom(1000, 90, 420)),
            new ToyButton(Tone.Green, At.Bottom(420, Kit.ButtonHeight, 170), new UCButton(test.ShowNext), "Next"),
        };
    }

    protected override void OnStart() => Open().RunAlone();

    async Task Open()
    {
        await Facade.PropDB.PreloadProps(AddressableKeyMapping.GetAllPropIds());
        LoadIconAsync();
    }

    void LoadIconAsync()
    {
        ResourceManager.ClearPropSprite();
        icon.Sprite = ResourceManager.GetPropSprite(propType);
        txtName.Text = $"{propType}";
    }

    void ShowNext()
    {
        var all = AddressableKeyMapping.GetAllPropIds();
        propType = all[(Array.IndexOf(all, propType) + 1) % all.Length];
        LoadIconAsync();
    }
}
