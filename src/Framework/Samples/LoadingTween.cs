using Engine;

namespace Zanth.Module.Sample;

/// <summary>A loading screen whose bar trembles when it comes.</summary>
public sealed class LoadingTween(Transform trembling, Image bar) : FaderTween(trembling), ILoadingBar
{
    [Template("LoadingTween")]
    static SceneObject Build()
    {
        var whole = Page.Bar(out var bar);
        return Page.Cover(Colour.Rgb(0x3F6B73), whole).With(new LoadingTween(whole.Transform, bar));
    }

    public Image Bar => bar;
}
