using Engine;

public sealed partial class PopupShop
{
    [Template("Popup/Shop/PopupShop")]
    static SceneObject Make()
    {
        var root = Build(out var popup);
        popup.popupType = ePopupType.SHOP;
        popup.animType = eAnimType.Slide_Cubic;
        return root;
    }

    public override void Show()
    {
        base.Show();
        shopView.Init(isShowSequence: false, initialFolded: true);
    }
}
