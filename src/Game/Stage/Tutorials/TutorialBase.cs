using Dunnick.InGame.UI;
using Engine;

namespace Dunnick.InGame.Tutorial;

/// <summary>
/// One lesson, told as a story. Whatever it lays over the stage or switches off there hangs on a <c>using</c>: a lesson that is cut short takes it
/// all back within the call that ends it.
/// </summary>
public abstract class TutorialBase
{
    readonly Phase life = new();
    InGameTutorial tutorial = null!;
    bool isRead;

    protected InGameContext Context { get; private set; } = null!;

    /// <summary>Ends with the lesson, and with its stage.</summary>
    protected CancellationToken Life => life.Token;

    public InGameTutorial.TutorialType TutorialType { get; private set; }

    public void StartTutorial(InGameTutorial runner, InGameContext context, InGameTutorial.TutorialType type)
    {
        (tutorial, Context, TutorialType) = (runner, context, type);
        life.Begin(within: context.StageLife);
        Run().RunAlone();
    }

    public void Next() => isRead = true;

    public void Kill()
    {
        life.End();
        tutorial.FinishTutorial(this);
    }

    async Task Run()
    {
        try { await Teach(); }
        finally { tutorial.FinishTutorial(this); }
    }

    protected abstract Task Teach();

    /// <summary>Shows a part of the interface and says what it is, until the player goes on.</summary>
    /// <param name="before">Has darkened the stage until now.</param>
    private protected async Task Explain(string key, UIRect part, Borders hanging = default, Spotlight? before = null)
    {
        var look = TutorialView.Look(key, part, tutorial.OnClickContinue, hanging);
        var veil = look.Get<CanvasGroup>()!;
        try
        {
            veil.Alpha = 0;
            if (before == null) _ = veil.FadeTo(1, Spotlight.FadeSeconds);
            else
            {
                SoundManager.PlaySFX("sfx_show_tutorial");
                await before.GiveWayTo(veil, Life);
            }
            await Wait.Until(() => isRead, Life);
            veil.Interactable = false;
            await veil.FadeTo(0, Spotlight.FadeSeconds).Until(Life);
        }
        finally { look.DestroyNow(); }
    }
}
