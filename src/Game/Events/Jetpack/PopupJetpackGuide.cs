using Content.Interface;
using Engine;

/// <summary>The jetpack climb in three pictures; they lead to the climb itself.</summary>
public sealed class PopupJetpackGuide : PopupBase
{
    [PopupTemplate(ePopupType.JETPACK_GUIDE)]
    static SceneObject Make()
    {
        var guide = new PopupJetpackGuide();
        return GuideWindow.Of(guide, Tone.Green, "Jetpack_Title", "Guide_Jetpack", "Jetpack_Guide", close: guide.OnClikcClose);
    }

    void OnClikcClose()
    {
        Hide();
        if (!PopupManager.IsOpened(ePopupType.JETPACK)) PopupManager.Show(ePopupType.JETPACK).RunAlone();
    }
}
