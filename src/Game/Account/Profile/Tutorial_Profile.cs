using Brasswick.gRPC;
using Engine;

/// <summary>The player has a face from now on, and gives it a name.</summary>
public sealed class Tutorial_Profile : TutorialBase
{
    const float EditorOpens = .5f;
    const string NameOwed = "NameOwed";

    static bool HasName => PDManager.Data.Info.GetRawNickName() is { Length: > 0 };

    public override eTutorialType tutorialType => eTutorialType.PROFILE;
    public override bool IsDue => IsInLobbyAt(eOption.LOCK_PROFILE);

    /// <summary>No server answered when the name was to be chosen: the lobby asks once the line is back.</summary>
    public static bool IsNameOwed
    {
        get => Preferences.Get(NameOwed, 0) != 0 && !HasName;
        set => Preferences.Set(NameOwed, value ? 1 : 0);
    }

    protected override TutorialStep[] listFlow => [Flow1, Flow2, FlowEnd];

    async Task Flow1(CancellationToken lesson)
    {
        await Wait.EndOfFrame(lesson);
        Manager.UI.SetTutorialPanelBlock(false);
        var profile = Manager.ActivateTutorialElement(tutorialType, 0, padding: 15).Rect;
        var bubble = Manager.SpawnSpeechBubble(ePoolUi.Tutorial_SpeechBubble, new(690, 220));
        bubble.Follow(profile, eTutorialArrowType.UP, new(0, -100), arrowOffset: -255);
        bubble.SetText((HasName ? "Tutorial_Profile_2" : "Tutorial_Profile_1").Localize());
        Manager.SpawnPointer(profile, eTutorialPointerDirection.RIGHT);
    }

    /// <summary>
    /// The tap has opened the editor, and the name comes first. Where no server answers nobody can choose one: then the player may leave, and is
    /// asked again another time.
    /// </summary>
    async Task Flow2(CancellationToken lesson)
    {
        Manager.UI.SetTutorialPanelBlock(true);
        await Wait.Seconds(EditorOpens, lesson);
        Manager.UI.SetTutorialPanelBlock(false);
        if (HasName) // chosen in the settings
        {
            Manager.PlayNextStep();
            return;
        }
        var dialog = await PopupManager.Show<PopupNickName>();
        lesson.ThrowIfCancellationRequested();
        dialog!.inputField.Text = ""; // the name that everybody begins with would only be in the way
        if (PopupManager.IsServerInReach) dialog.SetCloseButtonOff();
        await PopupManager.Closed(ePopupType.NICKNAME, lesson);
        IsNameOwed = !HasName;
        if (HasName) Manager.PlayNextStep();
        else Manager.ResetTutorial();
    }
}
