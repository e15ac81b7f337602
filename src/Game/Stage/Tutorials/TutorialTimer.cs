using Dunnick.InGame.UI;

namespace Dunnick.InGame.Tutorial;

/// <summary>The time is short.</summary>
sealed class TutorialTimer : TutorialBase
{
    protected override Task Teach() =>
        Explain("Tutorial_Timelimit_1", Context.InGameUI.TimerNode.CachedRectTr, new(TimerNode.ClockHangs - 14, 0, 0, 0)); // its picture has a clear edge
}
