using Engine;
using Vov;
using Zanth.Module;

public sealed partial class PopupJetPack
{
    const float LiftOff = .61f, FallSeconds = 1.51f;

    static EventJetpackManager Climb => EventJetpackManager.Inst;
    static PlayerJetpack Record => PDManager.Data.Jetpack;

    static bool IsOnGround => Record.TrimedPoint == 0;

    protected override void OnCreate()
    {
        base.OnCreate();
        foreach (var slot in slotList) slot.onReward.Add(OnReward);
        scrollRect.Moved.Add(() => ((UIRect)sky.Transform).AnchoredPosition = new(0, (View - Sky) * Math.Clamp(scrollRect.Position.Y, 0, 1)));
    }

    public override void Show()
    {
        base.Show();
        if (Record.Items.Count < slotList.Count)
        {
            Hide();
            return;
        }
        var (point, level, trimed) = (Record.LastCheckedPoint, Record.LastCheckedLevel, Record.LastCheckedTrimedPoint);
        if (point > Record.Point && !IsOnGround) (point, trimed) = (Record.Point - 1, 0); // it fell, and has risen since
        Record.SetLastCheckedState();
        foreach (var (i, slot) in slotList.Index())
            slot.Init(Record.Items[i], i < level ? Record.Items[i].NeedPoint : i == level ? trimed : 0, isSeen: i < level);
        Layout.Rebuild((UIRect)Transform);
        PutBunnyInView();
        scrollRect.Position = new(0, HeightOf(level, trimed));
        goButtonRoot.Active = false;
        UpdateTimer();
        if (point == Record.Point) Rest();
        else Move(point, level, trimed).RunAlone();
        Record.SetShowRedDot(false);
    }

    protected override void OnEnable()
    {
        EventJetpackManager.OnEventStart.Add(Hide, Life);
        EventJetpackManager.OnEventEnd.Add(Hide, Life);
        TimeSystem.Inst.OnQuarterSecond.Add(UpdateTimer, Life);
    }

    void UpdateTimer() => txtTime.Text = Climb.TimeText();

    void OnClickInfo() => PopupManager.Show(ePopupType.JETPACK_GUIDE).RunAlone();

    void OnClickClose()
    {
        Hide();
        Climb.ReStartEvent();
    }

    // ---- the rabbit ---------------------------------------------------------------------------------------------------

    /// <summary>How far up the ladder a point lies, as a share.</summary>
    float HeightOf(int level, int trimed) =>
        (level + (level < slotList.Count ? (float)trimed / Record.Items[level].NeedPoint : 0)) / slotList.Count;

    /// <summary>While it moves it stays in the middle and the islands pass by.</summary>
    void PutBunnyInView()
    {
        spineBunny.Transform.SetParent(trBunnyRoot.Transform, keepWorldPose: false);
        spineBunny.Transform.LocalPosition = default;
    }

    /// <summary>The bunny waits where it is, also when the player looks around.</summary>
    void Rest()
    {
        spineBunny.PlayIdelAni(IsOnGround);
        Settle();
    }

    void Settle()
    {
        spineBunny.Transform.SetParent(scrollRect.Content);
        ButSetting();
    }

    /// <summary>From where the player saw it last to where it is now.</summary>
    async Task Move(int point, int level, int trimed)
    {
        using var hold = ScreenLockManager.Hold("PopupJetpack");
        bool isUp = point < Record.Point;
        if (isUp) spineBunny.PlayFlyAni(fromGround: trimed == 0, IsOnGround);
        else spineBunny.PlayAni(Bunny_Spine.eAniType.Fall, isGround: true);
        SoundManager.PlaySFX(isUp ? "sfx_fly_bunny" : "sfx_fall_bunny");
        if (isUp) await Wait.RealSeconds(LiftOff, Life);
        for (; level <= Record.Level && level < slotList.Count; level++, trimed = 0)
        {
            int goal = level == Record.Level ? Record.TrimedPoint : Record.Items[level].NeedPoint;
            if (goal == trimed) continue;
            float seconds = isUp ? speed * (goal - trimed) / Record.Items[level].NeedPoint : FallSeconds;
            slotList[level].SlotUpdate(goal, seconds).RunAlone();
            await Tween.Value(this, () => scrollRect.Position.Y, y => scrollRect.Position = new(0, y), HeightOf(level, goal), seconds)
                .Ease(isUp ? Ease.Linear : Ease.InCubic).Real().Until(Life);
        }
        Settle();
    }

    // ---- boxes --------------------------------------------------------------------------------------------------------

    /// <summary>At the end of the climb, or of the season, all boxes are opened at once.</summary>
    void ButSetting()
    {
        bool isOver = Climb.IsNeedResetEvent || Record.IsMaxLevel, hasBoxes = Climb.Reached.Count > 0;
        goButtonRoot.Active = isOver;
        (butClaimAll.Active, butCompleted.Active) = (hasBoxes, !hasBoxes);
        goClose.Active = !(Climb.IsNeedResetEvent && hasBoxes);
    }

    void OnReward()
    {
        spineBunny.PlayAni(IsOnGround ? Bunny_Spine.eAniType.Ground_Reward : Bunny_Spine.eAniType.Air_Reward, IsOnGround);
        ButSetting();
    }

    void OnClickClaimAll() => ClaimAll().RunAlone();

    async Task ClaimAll()
    {
        var boxes = Climb.Reached;
        var rewards = DataUtility.GetRewardBundle(boxes.Select(box => box.Spec!));
        if (boxes.Count == 0 || !await UICurrencyView.LockFor(() => Task.FromResult(Climb.ClaimAllReward(boxes)))) return;
        OnClickClose();
        await ItemSystem.ShowLobbyDropReward(rewards, isChangeTab: true);
    }
}
