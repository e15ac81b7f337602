namespace Dunnick.InGame.UI;

public sealed partial class PopupTutorialOrder
{
    const string Story = "Ingame_Order 0";

    protected override void OnCreate()
    {
        base.OnCreate();
        animationEventHandler.OnEvent.Add(AnimationCallback);
        continueButton.ClickEvent.Add(Hide);
    }

    public override void Show()
    {
        base.Show();
        tutorialAnimator.Play(Story);
        continueButton.SetState(isEnable: false);
    }

    /// <summary>The first round has been shown.</summary>
    void AnimationCallback(string eventName) => continueButton.SetState(isEnable: true);
}
