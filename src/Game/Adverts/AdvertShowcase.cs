using Engine;

/// <summary>The film that stands in for adverts, again and again.</summary>
static class AdvertShowcase
{
    [Showcase("advert")]
    static SceneObject Advert()
    {
        Repeat().RunAlone();
        return new("Stage");

        static async Task Repeat()
        {
            while (true) await AdvertClip.Play();
        }
    }
}
