using Brasswick.gRPC;
using Content.Effects;
using Engine;

public sealed partial class PopupCompetitionReward
{
    const float CountSeconds = 1.2f, FaceStep = .08f, PopSeconds = .3f;

    int _myReward;
    CompetitionManager.CompetitionProfile _myProfile = null!;
    List<CompetitionManager.CompetitionProfile> _otherProfiles = [];
    Sequence? feast;

    public override void Show()
    {
        base.Show();
        SoundManager.StopBGM();
        SoundManager.PlaySFX("sfx_warehouse_congratulations");
        if (!NetworkUtility.IsConnected()) Hide();
    }

    public void SetData(
        int myReward, CompetitionManager.CompetitionProfile myProfile, List<CompetitionManager.CompetitionProfile> otherProfiles)
    {
        (_myReward, _myProfile, _otherProfiles) = (myReward, myProfile, otherProfiles);
        UpdateView();
        Celebrate();
    }

    void UpdateView()
    {
        txtTotalReward.Text = $"{CompetitionManager.Prize}";
        txtMyReward.Text = $"{_myReward}";
        txtSharedReward.Text = "PopupLobbyChallengeReward_Desc".Localize(CompetitionManager.Inst.CurPlayerCount);
        _myProfile.ShowIn(myProfile);
        goProfileRoot.Active = _otherProfiles.Count > 0;
        foreach (var (i, view) in this.otherProfiles.Index())
        {
            view.Object.Active = i < _otherProfiles.Count;
            if (i < _otherProfiles.Count) _otherProfiles[i].ShowIn(view);
        }
    }

    /// <summary>The crown lands, the gold is counted, the other winners come one by one. A tap anywhere brings the end of it.</summary>
    void Celebrate()
    {
        InterfaceEffects.Confetti.PlayOver((Widget)Object);
        goSkip.Active = true;
        goSkip.Transform.MoveToFront();
        btnContinue.Active = false;

        feast?.Stop();
        feast = new(this);
        feast.Append(PopIn(crown.Transform, 2));
        feast.Append(txtMyReward.CountTo(_myReward, CountSeconds));
        foreach (var (i, view) in otherProfiles.Take(_otherProfiles.Count).Index())
            feast.Insert(PopSeconds + i * FaceStep, PopIn(view.Transform, 0));
        feast.Call(() =>
        {
            (goSkip.Active, btnContinue.Active) = (false, true);
            txtMyReward.Transform.TweenBounceObject(1.2f);
        });
        feast.Real();
    }

    void OnClickSkip() => feast?.Complete();

    static Tween PopIn(Transform part, float from)
    {
        part.LocalScale = new(from);
        return part.ScaleTo(1, PopSeconds).Ease(Ease.OutBack);
    }
}
