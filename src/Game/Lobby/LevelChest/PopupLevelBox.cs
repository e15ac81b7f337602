using Engine;

public sealed partial class PopupLevelBox
{
    [Template("Popup/Lobby_LevelChest/PopupLevelChest")]
    static SceneObject Make()
    {
        var root = Build(out var popup);
        popup.popupType = ePopupType.LEVEL_BOX;
        return root;
    }

    public override void Show()
    {
        base.Show();
        (slider.Share, slider.Text) = ((float)LevelChest.Count / LevelChest.Need, $"{LevelChest.Count}/{LevelChest.Need}");
    }
}
