public sealed partial class PopupShop
{
    public override void Show()
    {
        base.Show();
        shopView.Init(isShowSequence: false, initialFolded: true);
    }
}
