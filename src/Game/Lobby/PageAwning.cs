using Content.Interface;
using Dunnick.Common;
using Engine;

/// <summary>Hangs under the lobby's top bar, and the page passes behind it.</summary>
static class PageAwning
{
    public static Widget Build() => new Drawn(Stall.Awning(Tone.Violet), Stall.Place, catchesTouches: true).With(new SafeAreaTopMargin());
}
