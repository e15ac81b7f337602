using System.Numerics;
using Content.Effects;

namespace Content.Tests;

public class EffectTests : EngineTest
{
    [Fact]
    public void An_effect_that_is_played_once_leaves_nothing_behind()
    {
        StageEffects.Arrival.Play(Vector3.One);
        Frames(2);
        Assert.NotNull(Scenes.FindObject("Arrival"));
        Frames(90);
        Assert.Null(Scenes.FindObject("Arrival"));
    }
}
