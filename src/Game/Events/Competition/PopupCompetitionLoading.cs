using Engine;

public sealed partial class PopupCompetitionLoading
{
    const float CountSeconds = 2, FirstStep = .2f, Faster = .02f, LastStep = .07f;

    readonly Phase sequence = new();

    static CompetitionManager Run => CompetitionManager.Inst;

    protected override void OnCreate()
    {
        base.OnCreate();
        goTouchPanel.Get<Button>()!.Clicked.Add(OnClickTouchPanel);
    }

    public override void Show()
    {
        base.Show();
        sequence.End();
        if (!PopupManager.CheckNetwork())
        {
            Hide();
            return;
        }
        Run.OnReset.Add(Hide, Life);
        StartSequence(sequence.Begin(within: Life)).RunAlone();
    }

    /// <summary>The field is complete: on to the first box.</summary>
    void OnClickTouchPanel()
    {
        Hide();
        if (Run.GetState() == CompetitionManager.eState.IN_PROGRESS) PopupCompetition.Open(PopupCompetition.eState.START).RunAlone();
    }

    async Task StartSequence(CancellationToken end)
    {
        goTouchPanel.Active = false;
        txtTitle.Text = "Challenge_Search".Localize();
        txtReward.Text = $"{CompetitionManager.Prize}";
        ShowCount(0);
        foreach (var face in profiles)
        {
            Tweens.StopAll(face.Transform);
            face.Transform.LocalScale = default;
        }
        if (!await Run.StartEvent())
        {
            Hide();
            return;
        }
        await Wait.RealSeconds(Dice.Float(.5f, .8f), end);
        var faces = PopUp(end);
        faces.RunAlone();
        float count = 0;
        _ = Tween.Value(this, () => count, value => ShowCount((int)(count = value)), CompetitionManager.PlayerCount, CountSeconds).Ease(Ease.InCubic).Real();
        await Wait.RealSeconds(Dice.Float(2, 2.5f), end);
        await Wait.While(() => (int)count < CompetitionManager.PlayerCount || !faces.IsCompleted, end);
        txtTitle.Text = "Challenge_Found".Localize();
        goTouchPanel.Active = true;
    }

    void ShowCount(int players) => txtUserCount.Text = $"{players}/{CompetitionManager.PlayerCount}";

    /// <summary>Face after face, faster and faster.</summary>
    async Task PopUp(CancellationToken end)
    {
        float step = FirstStep;
        foreach (var (face, profile) in profiles.Zip(Run.Profiles.Shuffle()))
        {
            profile.ShowIn(face);
            _ = face.Transform.ScaleTo(1, .5f).Ease(Ease.OutBack).Real();
            FeedBackManager.HapticClick();
            await Wait.RealSeconds(step, end);
            step = MathF.Max(LastStep, step - Faster);
        }
    }
}
