using Engine;

/// <summary>Where the game can be found outside of itself: settings of the build, to be filled in before it is published.</summary>
static class GamePages
{
    const string Site = "https://example.com/tidyheap";

    public const string Support = "mailto:support@example.com?subject=&body=", Terms = $"{Site}/terms",
        Facebook = $"{Site}/facebook", Instagram = $"{Site}/instagram", Update = $"{Site}/update";

    /// <summary>On a machine without a browser or a mail program the player can at least read the address.</summary>
    public static void Open(string page)
    {
        Links.Allow(page);
        if (!Links.Open(page)) PopupManager.ShowToast(page.Split('?')[0].Replace("mailto:", "")).RunAlone();
    }
}
