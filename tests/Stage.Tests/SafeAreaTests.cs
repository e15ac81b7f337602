using System.Numerics;
using Dunnick.Common;
using Engine;

namespace Game.Tests.Stage;

public class SafeAreaTests : EngineTest
{
    [Fact]
    public void Elements_keep_clear_of_the_notch()
    {
        Screen.SafeArea = new(0, 60, 1080, 1760);
        Widget top, bar, bottom, back, whole;
        var page = new Widget(At.Fill())
        {
            new Canvas(),
            (top = new Widget(At.Top(300, 100)).With(new SafeAreaTopMargin())),
            (bar = new Widget(At.Top(300, 100)).With(new SafeAreaTopMargin { IsExtend = true })),
            (bottom = new Widget(At.Bottom(300, 100)).With(new SafeAreaBottomMargin())),
            (back = new Widget(At.Centre(300, 100)).With(new SafeAreaTopReverseMargin())),
            (whole = new Widget(At.Fill()).With(new SafeArea())),
        };
        page.Place();
        Frames(2);
        Assert.Equal(new Rect(390, 1750, 300, 100), top.Rect.WorldRect);
        Assert.Equal(new Rect(390, 1750, 300, 170), bar.Rect.WorldRect);
        Assert.Equal(new Rect(390, 30, 300, 100), bottom.Rect.WorldRect);
        Assert.Equal(new Rect(390, 910, 300, 170), back.Rect.WorldRect);
        Assert.Equal(new Vector2(0, 30), whole.Rect.WorldRect.Min);
        Assert.Equal(1850, whole.Rect.WorldRect.Max.Y, .01f);
    }
}
