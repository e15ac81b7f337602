using Engine;
using Zanth.Module;

/// <summary>How long it is still for sale. In its last minutes the sign beats like a heart.</summary>
public sealed class ShopViewModule_TextTime : ShopViewModuleBase
{
    const long LastMinutes = 600;
    const float Beat = 1.06f, BeatSeconds = .25f;

    public required SceneObject goRoot;
    public required Label txtTime;

    long shown;

    public override void Init(TShopInfo spec, IShopView shopView)
    {
        base.Init(spec, shopView);
        TimeSystem.Inst.OnQuarterSecond.Add(UpdateTime, Life);
        UpdateTime();
    }

    void UpdateTime()
    {
        var deal = PDManager.Data.Periodic.GetData(spec.id, ePeriodicKey.SHOP_TIME_DEAL);
        goRoot.Active = deal != null;
        txtTime.Text = deal?.LeftTimeString ?? "";
        if (deal is { LeftTime: < LastMinutes and var left } && left != shown)
        {
            shown = left;
            new Sequence(goRoot).Append(goRoot.Transform.ScaleTo(Beat, BeatSeconds)).Append(goRoot.Transform.ScaleTo(1, BeatSeconds)).Real();
        }
    }
}
