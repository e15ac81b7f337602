public sealed partial class PopupSeasonPassClose
{
}
