using System.Collections;
using Content.Interface;
using Engine;

public sealed partial class PopupCommon
{
    Action? _escapeAction;
    Routine? countdown;
    int _timeSec;

    public override void Show()
    {
        base.Show();
        countdown?.Stop();
        ClickOf(buttonY).RemoveAll();
        ClickOf(buttonN).RemoveAll();
        goPicture.Active = false;
    }

    public override void Hide()
    {
        InputManager.RemoveEscapeStack(Object);
        countdown?.Stop();
        base.Hide();
    }

    /// <summary>Fills the dialog after it was shown. The answers don't close it by themselves.</summary>
    /// <param name="escapeAction">What the back key does; without it the question has to be answered.</param>
    public void SetData(
        string title, string description, (bool IsVisible, string Label, Action? Action) y, (bool IsVisible, string Label, Action? Action) n,
        Action? escapeAction = null)
    {
        (txtTitle.Text, txtDesc.Text) = (title, description);
        Fill(buttonN, txtButtonN, n);
        Fill(buttonY, txtButtonY, y);
        _escapeAction = escapeAction;
        closeByEscapeType = escapeAction == null ? ePopupEscapeType.BLOCK_ESCAPE : ePopupEscapeType.IGNORE;
        if (escapeAction == null) InputManager.RemoveEscapeStack(Object);
        else InputManager.AddEscapeStack(Object, InvokeEscapeAction);
    }

    /// <summary>Puts one of the <see cref="Content.Icons.Emblems"/> over the text.</summary>
    public void ShowPicture(string name)
    {
        imgPicture.Art = ArtCatalogue.Find(name);
        goPicture.Active = true;
    }

    /// <summary>Presses Y when nobody has answered after so many seconds.</summary>
    public void SetButtonCallBackTimer(int seconds)
    {
        _timeSec = seconds;
        countdown?.Stop();
        countdown = StartRoutine(CountDown());
    }

    public void InvokeEscapeAction() => _escapeAction?.Invoke();

    static Relay ClickOf(ToyButton button) => button.Get<Button>()!.Clicked;

    static void Fill(ToyButton button, Label text, (bool IsVisible, string Label, Action? Action) answer)
    {
        button.Active = answer.IsVisible;
        if (!answer.IsVisible) return;
        text.Text = answer.Label;
        ClickOf(button).RemoveAll();
        if (answer.Action != null) ClickOf(button).Add(answer.Action);
    }

    IEnumerator CountDown()
    {
        for (; _timeSec >= 1; _timeSec--) yield return Wait.RealSeconds(1);
        ClickOf(buttonY).Dispatch();
    }
}
