using Engine;

public sealed partial class TutorialDialogueUI
{
    public enum ePosType { TOP, MIDDLE, BOTTOM }

    const float LetterSeconds = .01f, CheckSeconds = 1.5f;

    /// <summary>The box's lower edge: over the screen's, below its middle and below its top.</summary>
    const float Low = 50, BelowMiddle = 100, BelowTop = 500;

    readonly Phase speaking = new();

    /// <summary>The box has been hidden.</summary>
    public bool IsDone { get; private set; }

    public bool IsTypingDesc { get; private set; }

    /// <param name="isTouchPanelOn">Once all is written, a tap anywhere leads on.</param>
    public void Show(bool isTouchPanelOn, ePosType posType, string strDesc)
    {
        Open(hasCheck: false);
        float height = ((UIRect)Transform).Height;
        box.Rect.AnchoredPosition = new(0, posType switch
        {
            ePosType.TOP => height - BelowTop,
            ePosType.MIDDLE => height / 2 - BelowMiddle,
            _ => Low,
        });
        goTouchPanel.Active = isTouchPanelOn;
        Type(strDesc, speaking.Token).RunAlone();
    }

    /// <summary>Goes on when the box has been hidden.</summary>
    public async Task ShowWaitTouch(ePosType posType, string strDesc)
    {
        Show(isTouchPanelOn: true, posType, strDesc);
        await Wait.Until(() => IsDone, speaking.Token);
    }

    /// <summary>Goes on when all is written.</summary>
    public async Task ShowWaitTyping(ePosType posType, string strDesc)
    {
        Show(isTouchPanelOn: false, posType, strDesc);
        await Wait.While(() => IsTypingDesc, speaking.Token);
    }

    /// <summary>Marks what was asked for as done, and hides the box a little later.</summary>
    public async Task SetCheck()
    {
        Open(hasCheck: true);
        await Wait.RealSeconds(CheckSeconds, speaking.Token);
        Hide();
    }

    public void Hide() => Object.Active = false;

    protected override void OnDisable() => (IsDone, IsTypingDesc) = (true, false);

    /// <summary>Ends whatever the box was saying, and whoever waited for that.</summary>
    void Open(bool hasCheck)
    {
        speaking.Begin();
        Object.Active = true;
        (IsDone, IsTypingDesc) = (false, false);
        (goArrow.Active, goCheck.Active) = (false, hasCheck);
    }

    async Task Type(string strDesc, CancellationToken spoken)
    {
        IsTypingDesc = true;
        SoundManager.PlaySFX("sfx_dialogue_popup");
        box.Text.Text = "";
        for (int shown = 1; shown <= strDesc.Length; shown++)
        {
            box.Text.Text = strDesc[..shown];
            await Wait.RealSeconds(LetterSeconds, spoken);
            if (IsDone) return;
            SoundManager.PlaySFX("sfx_dialogue_text");
        }
        IsTypingDesc = false;
        goArrow.Active = goTouchPanel.Active;
    }

    /// <summary>A tap doesn't cut the writing short.</summary>
    void OnClickPanel()
    {
        if (!IsTypingDesc) TutorialManager.Inst.PlayNextStep();
    }
}
