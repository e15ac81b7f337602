using Engine;

public sealed partial class TutorialDialogueUI
{
    public enum ePosType { TOP, MIDDLE, BOTTOM }

    const float LetterSeconds = .01f, CheckSeconds = 1.5f;

    /// <summary>The box's lower edge: over the screen's, below its middle and below its top.</summary>
    const float Low = 50, BelowMiddle = 100, BelowTop = 500;

    /// <summary>What the box has to say now.</summary>
    readonly Phase speech = new();

    /// <summary>The box has been hidden.</summary>
    public bool IsDone => speech.Token.IsCancellationRequested;

    public bool IsTypingDesc { get; private set; }

    /// <summary>Writes a text. It stays until the step ends.</summary>
    /// <param name="isTouchPanelOn">Once all is written, a tap anywhere leads on.</param>
    public void Show(bool isTouchPanelOn, ePosType posType, string strDesc)
    {
        Open(isTouchPanelOn, isCheck: false);
        float height = ((UIRect)Transform).Height;
        box.Rect.AnchoredPosition = new(0, posType switch
        {
            ePosType.TOP => height - BelowTop,
            ePosType.MIDDLE => height / 2 - BelowMiddle,
            _ => Low,
        });
        Type(strDesc, speech.Token).RunAlone();
    }

    /// <summary>Goes on when the player has read the text and led on.</summary>
    public Task ShowWaitTouch(ePosType posType, string strDesc, CancellationToken lesson)
    {
        Show(isTouchPanelOn: true, posType, strDesc);
        return Said(lesson);
    }

    /// <summary>Goes on when all is written.</summary>
    public async Task ShowWaitTyping(ePosType posType, string strDesc, CancellationToken lesson)
    {
        Show(isTouchPanelOn: false, posType, strDesc);
        await Wait.While(() => IsTypingDesc, lesson);
    }

    /// <summary>Marks what was asked for as done, and hides the box a little later.</summary>
    public Task SetCheck(CancellationToken lesson)
    {
        Open(isTouchPanelOn: false, isCheck: true);
        HideLater(speech.Token).RunAlone();
        return Said(lesson);
    }

    public void Hide() => Object.Active = false;

    protected override void OnDisable()
    {
        speech.End();
        IsTypingDesc = false;
    }

    void Open(bool isTouchPanelOn, bool isCheck)
    {
        speech.Begin();
        Object.Active = true;
        IsTypingDesc = false;
        (goTouchPanel.Active, goCheck.Active, goArrow.Active) = (isTouchPanelOn, isCheck, false);
    }

    /// <summary>Goes on when the box is hidden, or has something else to say.</summary>
    async Task Said(CancellationToken lesson)
    {
        var said = speech.Token;
        await Wait.Until(() => said.IsCancellationRequested, lesson);
    }

    async Task Type(string strDesc, CancellationToken speech)
    {
        IsTypingDesc = true;
        SoundManager.PlaySFX("sfx_dialogue_popup");
        box.Text.Text = strDesc;
        for (box.Text.Written = 1; box.Text.Written <= box.Text.Length; box.Text.Written++)
        {
            await Wait.RealSeconds(LetterSeconds, speech);
            SoundManager.PlaySFX("sfx_dialogue_text");
        }
        IsTypingDesc = false;
        goArrow.Active = goTouchPanel.Active;
    }

    async Task HideLater(CancellationToken speech)
    {
        await Wait.RealSeconds(CheckSeconds, speech);
        Hide();
    }

    /// <summary>A tap doesn't cut the writing short.</summary>
    void OnClickPanel()
    {
        if (!IsTypingDesc) TutorialManager.Inst.PlayNextStep();
    }
}
