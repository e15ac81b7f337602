using Engine;
using Vov;
using Zanth.Module;

/// <summary>When it can be had again.</summary>
public sealed class ShopViewModule_DailyTimer : ShopViewModuleBase
{
    public required SceneObject goOn, goOff;
    public required Label txtTimer;

    public override void Init(TShopInfo spec, IShopView shopView)
    {
        base.Init(spec, shopView);
        TimeSystem.Inst.OnQuarterSecond.Add(UpdateView, Life);
        UpdateView();
    }

    void UpdateView()
    {
        goOn.Active = ShopManager.AblePurchase(spec);
        goOff.Active = !goOn.Active;
        if (goOff.Active) txtTimer.Text = TimeSystem.Inst.RemainTimeToNextDayUtc10.ToLeftTimeStringCommon();
    }
}
