public sealed partial class PopupLevelBox
{
    public override void Show()
    {
        base.Show();
        (slider.Share, slider.Text) = ((float)LevelChest.Count / LevelChest.Need, $"{LevelChest.Count}/{LevelChest.Need}");
    }
}
