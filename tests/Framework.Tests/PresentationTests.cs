using Engine;

/// <summary>Badges, timed effects and what can be seen.</summary>
public class PresentationTests : EngineTest
{
    readonly List<string> story = [];

    RedDot Dot(string key, RedDot? parent = null)
    {
        var dot = new RedDot { key = key, Parent = parent };
        parent?.children.Add(dot);
        dot.OnUpdateValue.Add(() => story.Add($"{key} {dot.value}"));
        return dot;
    }

    [Fact]
    public void A_badge_is_on_while_one_below_it_is()
    {
        var top = Dot("top");
        var middle = Dot("middle", top);
        var (one, two) = (Dot("one", middle), Dot("two", middle));
        one.SetValue(true);
        Assert.Equal(["top True", "middle True", "one True"], story);
        two.SetValue(true);
        story.Clear();
        one.SetValue(false);
        Assert.Equal(["one False"], story);
        two.SetValue(false);
        Assert.Equal(["one False", "top False", "middle False", "two False"], story);
        Assert.False(top.value);
    }

    [Fact]
    public void An_effect_shown_again_gets_its_full_time()
    {
        var effect = SceneObject.Create("effect").Add<FXPlayerCommon>();
        effect.PlayFx(.5f);
        Frame(.1);
        Frame(.1);
        effect.PlayFx(.5f);
        for (int i = 0; i < 4; i++) Frame(.1);
        Assert.True(effect.Object.Active);
        Frame(.1);
        Frame(.1);
        Assert.False(effect.Object.Active);
    }

    [Fact]
    public void A_mesh_tells_when_it_comes_into_view_and_leaves_it()
    {
        new SceneObject("eye").With(new Camera()).Place();
        var watch = new MeshVisibleHandler();
        var box = new SceneObject("box").With(new MeshRenderer(), watch).Place();
        watch.OnStateChanged.Add(seen => story.Add($"{seen}"));
        foreach (var z in (float[])[-5, 5, 6, -5, 5])
        {
            box.Transform.Position = new(0, 0, z);
            Frame();
        }
        box.Active = false;
        Assert.Equal(["True", "False", "True", "False"], story);
    }

    [Fact]
    public void Everything_under_a_press_is_named()
    {
        List<string> lines = [];
        void Keep(LogEntry entry) => lines.Add(entry.Message);
        new Widget(At.Centre(1080, 1920), "canvas") { new Widget(At.Fill(), "back") { new Widget(At.Fill(), "front").With(new Image()) }.With(new Image()) }
            .With(new Canvas(), new UIBlockChecker()).Place();
        Log.Written += Keep;
        Touches.Press(0, new(500, 500));
        Frame();
        Log.Written -= Keep;
        Assert.Equal(["front", "back"], lines[1..]);
    }

    [Fact]
    public void Effects_lie_above_everything_one_level_for_each_name()
    {
        (ParticleSystem, SpriteRenderer, SpriteRenderer) Effect(string name)
        {
            var parts = (new ParticleSystem(new()), new SpriteRenderer { SortingLayer = "Particle", Order = 3 }, new SpriteRenderer { Order = 3 });
            var hidden = new SceneObject("hidden").With(parts.Item1);
            hidden.Active = false;
            new SceneObject(name) { hidden, new SceneObject("glow").With(parts.Item2), new SceneObject("plain").With(parts.Item3) }
                .With(new FxLayerConverter()).Place();
            return parts;
        }
        Effect("star");
        var (star, glow, plain) = Effect("star");
        Assert.Equal((20000, 20003, 3), (star.Order, glow.Order, plain.Order));
        Assert.Equal(20010, Effect("smoke").Item1.Order);
    }
}
