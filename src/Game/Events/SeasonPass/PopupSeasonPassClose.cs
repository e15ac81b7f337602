using Engine;

public sealed partial class PopupSeasonPassClose
{
}
