using Content.Interface;
using Engine;

public sealed partial class TutorialUI
{
    /// <summary>What a tap on the framed thing does.</summary>
    public enum eTouch
    {
        /// <summary>The thing answers it.</summary>
        OFF,

        /// <summary>The lesson goes on; the thing never hears of it.</summary>
        ON,

        BLOCK,
    }

    const float FadeSeconds = .25f, DimSeconds = .5f;

    UIRect? target;
    Opening? opening;

    /// <summary>What is framed has gone, or something has opened over it.</summary>
    public bool IsTargetLost =>
        opening != null && (!target || !target.Object.IsActive || PopupOf(target) != PopupManager.Opened.LastOrDefault(IsInTheWay, ePopupType.NONE));

    public void Show()
    {
        Object.Active = true;
        SetTutorialPanelBlock(true);
        SetDimmed(false);
        DisableSelectionDimmed();
    }

    public void Hide() => Object.Active = false;

    /// <summary>Keeps every touch from the game; bubbles still get theirs.</summary>
    public void SetTutorialPanelBlock(bool isActive) => tutorialBlock.Enabled = isActive;

    /// <summary>Darkens the whole game below what the lesson shows.</summary>
    public void SetDimmed(bool isActive)
    {
        if (dimmedPanel.Active == isActive) return;
        dimmedPanel.Active = isActive;
        if (isActive) FadeIn(dimmedPanel, DimSeconds);
    }

    /// <summary>Darkens everything but one thing.</summary>
    /// <param name="paddingX">How much wider than the thing the frame is.</param>
    /// <param name="hanging">What belongs to the thing and sticks out of it, on each side.</param>
    public void EnableSelectionDimmed(UIRect target, eTouch touchType, float paddingX, float paddingY, Borders hanging = default)
    {
        DisableSelectionDimmed();
        this.target = target;
        selectionPanel.Add(opening = new Opening(target, new(
            paddingX / 2 + hanging.Left, paddingY / 2 + hanging.Top, paddingX / 2 + hanging.Right, paddingY / 2 + hanging.Bottom)));
        if (touchType != eTouch.OFF)
            opening.Add(new Widget(At.Fill(), "Catcher")
            {
                new Image(Colour.Clear),
                new UCButton(OnClickSelectionDimmed, UCButton.eButtonPressType.None) { Interactable = touchType == eTouch.ON },
            });
        FadeIn(selectionPanel, FadeSeconds);
    }

    public void DisableSelectionDimmed()
    {
        opening?.DestroyNow();
        (opening, target) = (null, null);
    }

    static void FadeIn(Widget panel, float seconds)
    {
        var light = panel.Get<CanvasGroup>()!;
        Tweens.StopAll(light);
        light.Alpha = 0;
        light.FadeTo(1, seconds).Real();
    }

    void OnClickSelectionDimmed() => TutorialManager.Inst.PlayNextStep();

    static ePopupType PopupOf(UIRect part) => part.Object.GetAbove<PopupBase>()?.PopupType ?? ePopupType.NONE;

    static bool IsInTheWay(ePopupType popup) => popup != ePopupType.TOAST;
}
