using System.Numerics;
using Content.Interface;
using Engine;
using Game.Tests.Stage;

namespace Game.Tests.Shell;

/// <summary>How buttons feel and when they click.</summary>
public class ButtonTests : StageTest
{
    sealed class Gate(bool isOpen) : ISelectableBlocker
    {
        public bool IsAllowSelectable(string selectableName) => isOpen;
        public void OnClicked(string selectableName) { }
        public int GetPriority() => 0;
    }

    static readonly Vector2 middle = new(540, 960);

    static UCButton Place(Action clicked, bool isKeepClick = false)
    {
        var button = new UCButton(clicked) { isKeepClick = isKeepClick };
        new Widget(At.Fill()) { new Canvas(), new ToyButton(Tone.Green, At.Centre(400, 150), button, "Go") }.Place();
        return button;
    }

    [Fact]
    public void It_gives_and_swings_back()
    {
        int clicks = 0;
        var button = Place(() => clicks++);
        float Size() => MathF.Round(button.Transform.LocalScale.X, 2);
        Frame();
        Touches.Press(0, middle);
        Frames(8);
        Assert.Equal((.9f, 0), (Size(), clicks));
        Touches.Release(0, middle);
        List<float> sizes = [];
        for (int i = 0; i < 24; i++)
        {
            Frame();
            sizes.Add(Size());
        }
        Assert.InRange(sizes.Max(), 1.08f, 1.1f);
        Assert.InRange(sizes[10..].Min(), .95f, .97f);
        Assert.Equal((1, 1), (sizes[^1], clicks));
        Assert.Equal(1, Haptics.Played.Count);
    }

    [Theory]
    [InlineData(552)]
    [InlineData(890)]
    public void A_counter_answers_on_its_icon_and_its_plus_sign_though_it_shrinks_away_from_there(float x)
    {
        int clicks = 0;
        new Widget(At.Fill())
        {
            new Canvas(), new Counter("Item_Gold", out _, At.TopLeft(296, 76, 588, 54), hasPlus: true) { new UCButton(() => clicks++) },
        }.Place();
        Frame();
        Vector2 edge = new(x, 1828);
        Touches.Press(0, edge);
        Frames(3);
        Touches.Release(0, edge);
        Frame();
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void Held_down_it_clicks_ever_faster()
    {
        int clicks = 0;
        Place(() => clicks++, isKeepClick: true);
        Frame();
        Touches.Press(0, middle);
        Frames(18);
        Assert.Equal(0, clicks);
        Frames(24);
        Assert.InRange(clicks, 5, 6);
        Frames(36);
        Assert.InRange(clicks, 25, 35);
    }

    [Fact]
    public void A_closed_gate_and_a_cancelled_press_keep_the_click_back()
    {
        int clicks = 0;
        var button = Place(() => clicks++);
        var gate = new Gate(false);
        SelectableBlockerManager.Inst.AddBlocker(gate);
        Frame();
        Tap();
        SelectableBlockerManager.Inst.RemoveBlocker(gate);
        Touches.Press(0, middle);
        Frame();
        button.Cancel();
        Touches.Release(0, middle);
        Frame();
        Assert.Equal(0, clicks);
        Tap();
        Assert.Equal(1, clicks);

        void Tap()
        {
            Touches.Press(0, middle);
            Touches.Release(0, middle);
            Frames(3);
        }
    }
}
