using Engine;
using KR315.gRPC.Velmo;
using Vov;
using Zanth.Module;

public sealed partial class PopupAttendance
{
    const string Occasion = "AttendanceReward";
    const float TitleIn = .25f, CardIn = .5f, Step = .1f, Suspense = .7f, RevealStep = .02f, ClaimIn = .5f;

    /// <summary>Where everything stands when it has come in.</summary>
    readonly Dictionary<Widget, System.Numerics.Vector2> _homes = [];

    AttendanceReward? _rewardedSpec;
    bool _isSequencing;

    static PlayerAttendance Record => PDManager.Data.Attendance;

    protected override void OnCreate()
    {
        base.OnCreate();
        foreach (var part in (Widget[])[trTitle, trPickDesc, .. slots.Select(slot => (Widget)slot.Object)]) _homes[part] = part.Rect.AnchoredPosition;
        foreach (var slot in slots) slot.OnClicked.Add(OnClickSlot);
    }

    public override void Show()
    {
        base.Show();
        _rewardedSpec = null;
        if (!Record.CanReward())
        {
            Hide();
            return;
        }
        Deal();
        Enter().RunAlone();
        SoundManager.PlaySFX("sfx_popup_attendance");
    }

    /// <summary>However the player leaves, what was picked flies home.</summary>
    public override void Hide()
    {
        base.Hide();
        if (_rewardedSpec is not { } gift) return;
        _rewardedSpec = null;
        var bundle = new RewardBundle(true);
        bundle.Add((eItem)gift.ItemId, gift.ItemCount);
        ItemSystem.ShowLobbyDropReward(bundle, true).RunAlone();
        SoundManager.PlaySFX("sfx_popup_attendance_claim");
    }

    void OnClickClaim()
    {
        if (!_isSequencing) Hide();
    }

    /// <summary>The same gifts lie under the same cards until one has been picked.</summary>
    void Deal()
    {
        int seed = Utils.GenerateStableSeed("attendance", $"{GrpcManager.Uid}", $"{ItemSystem.GetAmount(eItem.ATTENDANCE_INFO)}");
        var pool = Facade.Spec.AttendanceReward.All.ToList();
        foreach (var slot in slots)
        {
            int salt = new Random(seed).Next(pool.Count);
            var gift = Utils.RandomPickSeed(pool, unchecked(seed + salt));
            pool.Remove(gift);
            slot.SetData(gift);
        }
    }

    // ---- what moves ---------------------------------------------------------------------------------------------------

    /// <summary>The title drops, the cards fly in, and then the player is asked to pick one.</summary>
    async Task Enter()
    {
        _isSequencing = true;
        (goPanelClose.Active, goPanelClaim.Active) = (true, false);
        foreach (var part in _homes.Keys) part.Active = false;
        try
        {
            if (!await Goes(Step)) return;
            ComeIn(trTitle, trTitleStart, TitleIn, Ease.OutBack);
            if (!await Goes(TitleIn)) return;
            foreach (var slot in slots)
            {
                ComeIn((Widget)slot.Object, trObjectStart, CardIn, Ease.OutQuad);
                if (!await Goes(Step)) return;
            }
            if (await Goes(CardIn - Step)) ComeIn(trPickDesc, trObjectStart, TitleIn, Ease.OutBack);
        }
        finally { _isSequencing = false; }
    }

    /// <summary>Waits; false when a card was picked meanwhile.</summary>
    async Task<bool> Goes(float seconds)
    {
        await Wait.RealSeconds(seconds, Life);
        return _rewardedSpec == null;
    }

    void ComeIn(Widget part, Widget from, float seconds, Func<float, float> ease)
    {
        part.Active = true;
        part.Rect.Position = from.Rect.Position;
        Tween.Value(part.Rect, () => part.Rect.AnchoredPosition, at => part.Rect.AnchoredPosition = at, _homes[part], seconds).Ease(ease).Real();
    }

    /// <summary>Everything is where it belongs, whatever was still on its way.</summary>
    void Settle()
    {
        foreach (var (part, home) in _homes)
        {
            Tweens.StopAll(part.Rect);
            (part.Active, part.Rect.AnchoredPosition) = (true, home);
        }
    }

    // ---- the pick -----------------------------------------------------------------------------------------------------

    void OnClickSlot(SlotAttendance picked)
    {
        if (_rewardedSpec == null && Record.CanReward()) Pick(picked).RunAlone();
    }

    async Task Pick(SlotAttendance picked)
    {
        _rewardedSpec = picked.Spec;
        Settle();
        goPanelClose.Active = false;
        if (!await UICurrencyView.LockFor(() => Take(picked.Spec)))
        {
            TakeBack();
            return;
        }
        trPickDesc.Active = false;
        await Reveal(picked);
        goPanelClaim.Active = true;
        trBtnClaim.Transform.LocalScale = default;
        await trBtnClaim.Transform.ScaleTo(1, ClaimIn).Ease(Ease.OutBack).Real().Until(Life);
    }

    /// <summary>There was no gift; the player may pick again.</summary>
    void TakeBack()
    {
        _rewardedSpec = null;
        goPanelClose.Active = true;
    }

    static async Task<bool> Take(AttendanceReward gift)
    {
        var response = await GrpcManager.Instance.Attendance.RewardAsync(
            gift.Id, (uint)TimeSystem.Inst.CurrentUnixTimestamp, Occasion, $"{Occasion}_{gift.Id}");
        if (response.IsError)
        {
            ItemSystem.CatchResponse(response);
            return false;
        }
        Record.SetRewardedAt((uint)TimeSystem.Inst.CurrentUnixTimestampUtc10);
        ItemSystem.CatchResponse(response);
        PDManager.SaveImmediately();
        return true;
    }

    /// <summary>First the picked card; then the others show what else there was.</summary>
    async Task Reveal(SlotAttendance picked)
    {
        picked.Transform.MoveToFront();
        picked.ShowAnim(isFront: true);
        await Wait.RealSeconds(Suspense, Life);
        foreach (var slot in slots.Where(slot => slot != picked))
        {
            slot.ShowAnim(isFront: false);
            await Wait.RealSeconds(RevealStep, Life);
        }
        await Wait.RealSeconds(SlotAttendance.Turn, Life);
    }
}
