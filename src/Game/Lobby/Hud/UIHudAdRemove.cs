using Engine;

public sealed partial class UIHudAdRemove
{
    protected override void OnEnable()
    {
        IAPManager.Inst.OnProcessDone.Add(CheckAdRemove, Life);
        CheckAdRemove();
    }

    void CheckAdRemove() => goButton.Active = AdNetworkManager.IsShowableAdFreeButton() && !PDManager.Data.Info.IsAdRemoved;

    void OnClick()
    {
        if (!PDManager.Data.Info.IsAdRemoved) PopupManager.Show(ePopupType.AD_BUY).RunAlone();
    }
}
