using Engine;
using Vov;

public sealed partial class SlotJetpack
{
    const float BoxOpening = .61f;

    EventMilestoneReward _spec = null!;
    JetpackData _data = null!;

    /// <summary>Points that lead from the level below to this one.</summary>
    int _maxPoint;

    /// <summary>The box was opened.</summary>
    public Relay onReward { get; } = new();

    /// <param name="point">Points on the way to this level.</param>
    /// <param name="isSeen">The player has seen the rabbit arrive here.</param>
    public void Init(JetpackData data, int point, bool isSeen)
    {
        (_data, _spec, _maxPoint) = (data, data.Spec!, data.NeedPoint);
        tetTargetCount.Text = $"{_spec.RequiredPoint}";
        foreach (var (i, mark) in goListPartition.Index())
        {
            mark.Active = i + 1 < _maxPoint;
            mark.Rect.AnchoredPosition = new(WayLength * (i + 1) / _maxPoint, 0);
        }
        sliderGauge.SetTween(false);
        sliderGauge.SetValue(point, _maxPoint);
        ShowCurrent(point);
        cellItem.SetData(new RewardData((eItem)_spec.ItemId, _spec.ItemCount), BoxContent.Opener(DataUtility.GetRewardBundle(_spec), cellItem.Rect));
        goBox.Active = !data.IsRewarded;
        aniBox.Play("Rest");
        aniClaim.Play(isSeen && data.CanReward ? "Opne" : "Close");
    }

    /// <summary>The rabbit has come so far; at the top the box can be opened.</summary>
    public async Task SlotUpdate(int point, float seconds)
    {
        goCurrent.Active = false;
        sliderGauge.tweenDuration = seconds;
        sliderGauge.SetTween(true);
        sliderGauge.SetValue(point, _maxPoint);
        await Wait.RealSeconds(seconds, Life);
        ShowCurrent(point);
        aniClaim.Play(!_data.CanReward ? "Close" : point >= _maxPoint ? "On" : "Opne");
    }

    /// <summary>Says how many points the player has, where the way is filled up to. A level reached says so itself.</summary>
    void ShowCurrent(int point)
    {
        goCurrent.Active = point > 0 && point < _maxPoint;
        goCurrent.Rect.AnchoredPosition = goCurrent.Rect.AnchoredPosition with { Y = WayLength * ((float)point / _maxPoint - .5f) };
        tetCurrentCount.Text = $"{_spec.RequiredPoint - _maxPoint + point}";
    }

    void OnClickClaim() => Claim().RunAlone();

    async Task Claim()
    {
        if (!EventJetpackManager.Inst.ClaimReward(_data)) return;
        onReward.Dispatch();
        aniClaim.Play("Close");
        aniBox.Play("BoxOpen");
        await Wait.RealSeconds(BoxOpening, Life);
        goBox.Active = false;
        SoundManager.PlaySFX("sfx_stage_clear_gold_end");
        await SoftDropFeedBack.Show(DataUtility.GetRewardBundle(_spec), cellItem.Transform.Position, Life);
    }
}
