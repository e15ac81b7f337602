using Content.Interface;
using Engine;

/// <summary>The jetpack climb in three pictures; they lead to the climb itself.</summary>
public sealed class PopupJetpackGuide : PopupBase
{
    [Template("Popup/LiveOps_Hero/PopupLiveOpsHero_Info")]
    static SceneObject Make()
    {
        var guide = new PopupJetpackGuide { popupType = ePopupType.JETPACK_GUIDE };
        var window = GuideWindow.Of(Tone.Green, "Jetpack_Title", "Guide_Jetpack", "Jetpack_Guide");
        window.Close!.Get<Button>()!.Clicked.Add(guide.OnClikcClose);
        return new Popup("PopupJetpackGuide") { guide, window };
    }

    void OnClikcClose()
    {
        Hide();
        if (!PopupManager.IsOpened(ePopupType.JETPACK)) PopupManager.Show(ePopupType.JETPACK).RunAlone();
    }
}
