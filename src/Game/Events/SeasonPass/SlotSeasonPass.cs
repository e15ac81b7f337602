using Content.Interface;
using Engine;
using Vov;

public sealed partial class SlotSeasonPass
{
    const float PopIn = .3f, CrossFade = .5f;

    int _level;

    public SeasonPassData? NormalData { get; private set; }
    public SeasonPassData? PremiumData { get; private set; }
    public Widget TrNormalRoot => trNormalRoot;
    public Widget TrPremiumRoot => trPremiumRoot;

    static EventSeasonPassManager Pass => EventSeasonPassManager.Inst;
    static PlayerSeasonPass Record => PDManager.Data.SeasonPass;

    bool CanClaimNormal => NormalData is { CanReward: true };
    bool CanClaimPremium => Record.IsPremium && PremiumData is { CanReward: true };

    public void SetData(int level)
    {
        _level = level;
        NormalData = Pass.NormalDatas.FirstOrDefault(reward => reward.Spec?.Order == level);
        PremiumData = Pass.PremiumDatas.FirstOrDefault(reward => reward.Spec?.Order == level);
        UpdateView();
    }

    public void UpdateView()
    {
        ShowLane(LaneAt(Record.Level));
        goLevelNormal.Active = _level > Record.Level;
        goLevelComplete.Active = _level <= Record.Level;
        goZeroStars.Active = _level == 0;
        foreach (var text in txtLevels) text.Text = _level == 0 ? "" : $"{_level}";
        if (animatorLock.State == Opening) animatorLock.Play(Resting);

        ShowReward(NormalData, CanClaimNormal, cellItemNormal, goRewardNormalEnable, goRewardNormalDisable, goRewardNormalRewardable);
        ShowReward(PremiumData, CanClaimPremium, cellItemPremium, goRewardPremiumEnable, goRewardPremiumDisable, goRewardPremiumRewardable);
        goPremiumLock.Active = !Record.IsPremium;
    }

    static void ShowReward(SeasonPassData? reward, bool canClaim, RewardCell cell, Widget claimed, Widget open, Widget ready)
    {
        if (reward?.Spec is { } row) cell.SetData(new RewardData((eItem)row.ItemId, row.ItemCount));
        bool isClaimed = reward is { IsRewarded: true };
        open.Active = !isClaimed;
        Pop(claimed, isClaimed);
        Pop(ready, canClaim);
    }

    /// <summary>What is new to be seen pops in.</summary>
    static void Pop(Widget mark, bool isShown)
    {
        if (mark.Active == isShown) return;
        mark.Active = isShown;
        mark.Transform.LocalScale = default;
        _ = mark.Transform.ScaleTo(1, PopIn).Ease(Ease.OutBack).Real();
    }

    // ---- lanes and padlock --------------------------------------------------------------------------------------------

    Drawn[] Looks => [goBgCleared, goBgCur, goBgLock, goBgLockAfter];

    /// <summary>What this level looks like to a player who has reached another one.</summary>
    Drawn LaneAt(int reached) => Looks[_level < reached ? 0 : _level == reached ? 1 : _level == reached + 1 ? 2 : 3];

    void ShowLane(Drawn shown)
    {
        foreach (var lane in Looks)
        {
            lane.Picture.Stop();
            lane.Picture.Alpha = 1;
            lane.Active = lane == shown;
        }
    }

    /// <summary>The padlock bursts.</summary>
    public void PlayAnimationUnlock() => Move(Opening);

    /// <summary>The padlock snaps shut.</summary>
    public void PlayAnimationLock() => Move(Closing);

    void Move(string trigger)
    {
        ShowLane(goBgLock);
        animatorLock.SetTrigger(trigger);
    }

    /// <summary>Fades over to what the level looks like once the player has reached another one.</summary>
    public void SetBgTween(int curLevel)
    {
        var (before, after) = (Looks.First(lane => lane.Active), LaneAt(curLevel));
        if (before == after) return;
        after.Active = true;
        after.Picture.Alpha = 0;
        Fade(before, 0);
        Fade(after, 1);

        static void Fade(Drawn lane, float alpha) =>
            Tween.Value(lane.Picture, () => lane.Picture.Alpha, value => lane.Picture.Alpha = value, alpha, CrossFade).Real();
    }

    // ---- taps ---------------------------------------------------------------------------------------------------------

    void OnClickNormal()
    {
        if (CanClaimNormal) OnClickClaimNormal();
        else OnClickTooltipNormal();
    }

    void OnClickPremium()
    {
        if (CanClaimPremium) OnClickClaimPremium();
        else OnClickTooltipPremium();
    }

    public void OnClickClaimNormal()
    {
        if (CanClaimNormal) Claim(NormalData!, cellItemNormal, fxRewardNormal);
    }

    public void OnClickClaimPremium()
    {
        if (CanClaimPremium) Claim(PremiumData!, cellItemPremium, fxRewardPremium);
    }

    /// <summary>What is in a box can be looked at; all else is known.</summary>
    public void OnClickTooltipNormal() => Content(NormalData, cellItemNormal)?.Invoke();

    /// <summary>All else makes a player think of the premium pass.</summary>
    public void OnClickTooltipPremium()
    {
        if (Content(PremiumData, cellItemPremium) is { } open) open();
        else if (!Record.IsPremium) PopupManager.Show(ePopupType.SEASON_PASS_BUY).RunAlone();
    }

    static Action? Content(SeasonPassData? reward, RewardCell cell) =>
        reward?.Spec is { } row ? BoxContent.Opener(DataUtility.GetRewardBundle(row), cell.Rect) : null;

    void Claim(SeasonPassData reward, RewardCell cell, FXPlayerCommon glints)
    {
        if (PopupSeasonPass.IsSequencePlaying || !Pass.ClaimReward(reward)) return;
        glints.PlayFx();
        SoftDropFeedBack.Show(DataUtility.GetRewardBundle(reward.Spec!), cell.Transform.Position, Life).RunAlone();
        SoundManager.PlaySFX("sfx_stage_clear_gold_end");
    }
}
