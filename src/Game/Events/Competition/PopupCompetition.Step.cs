using System.Numerics;
using Content.Effects;
using Engine;

// Players on their boxes, and how they get from one to the next.
public sealed partial class PopupCompetition
{
    const float HopSeconds = .5f, SinkSeconds = 2, SinkDepth = 150;

    /// <summary>A player on a box, with the place that is his own.</summary>
    readonly record struct Standing(UIRect Face, int ClearCount, Vector2 Position);

    /// <summary>The board after so many wins.</summary>
    /// <returns>Who is seen, the player first.</returns>
    List<Standing> LayOut(int step, int players)
    {
        ShowStep(step, "PopupLobbyChallenge_Desc".Localize(CompetitionManager.WinsNeeded - step));
        OnValueChangeUpdateText(players);
        for (int i = 0; i < goBoxesRoot.Length; i++) goBoxesRoot[i].Active = i == 0 || i >= step || i == goBoxesRoot.Length - 1;
        List<Standing> crowd = [];
        var profiles = Run.GetProfiles(step, Math.Min(players, slotProfiles.Length), true);
        foreach (var (i, slot) in slotProfiles.Index())
        {
            slot.Object.Active = i < profiles.Count;
            if (i >= profiles.Count) continue;
            var face = (UIRect)slot.Transform;
            Tweens.StopAll(face);
            face.SetParent(rtBoxes[step].Transform, false);
            (face.AnchoredPosition, face.LocalScale) = (PlaceOf(i, profiles[i].Position), Vector3.One);
            profiles[i].ShowIn(slot);
            crowd.Add(new(face, profiles[i].ClearCount, profiles[i].Position));
        }
        Arrange(crowd);
        return crowd;
    }

    void ShowStep(int step, string text)
    {
        txtLevel.Text = $"{step}/{CompetitionManager.WinsNeeded}";
        txtDesc.Text = text;
    }

    static Vector2 PlaceOf(int number, Vector2 own) => stands[number] + own * Disorder;

    /// <summary>The places are given away from the front to the back, the player's before all.</summary>
    static void Arrange(List<Standing> crowd)
    {
        for (int i = crowd.Count - 1; i >= 0; i--) crowd[i].Face.MoveToFront();
    }

    /// <summary>A level won: who stays in jumps to the next box, the old one tips over with all others, and the numbers follow.</summary>
    async Task PlayStep(CancellationToken end)
    {
        int from = Run.PrevStep, to = Run.CurStep;
        CanLeave = false;
        var crowd = LayOut(from, Run.PrevPlayerCount);
        await Wait.RealSeconds(1, end);

        await Jump([.. crowd.Where(one => one.ClearCount >= to)], to, end);
        await Wait.RealSeconds(.6f, end);

        SoundManager.PlaySFX("sfx_warehouse_sink");
        animBoxes[from].Play("PopupLobbyChallenge_Box_Fall");
        FeedBackManager.HapticClick();
        foreach (var one in crowd.Where(one => one.ClearCount < to))
        {
            Fall(one.Face, fallTargets[from]);
            await Wait.RealSeconds(.03f, end);
        }
        await Wait.RealSeconds(.6f, end);

        ShowStep(to, (to == CompetitionManager.WinsNeeded ? "PopupLobbyChallenge_Desc_2" : "PopupLobbyChallenge_Desc_1").Localize());
        UpdateUserCountTween(Run.PrevPlayerCount, Run.CurPlayerCount);
        foreach (var number in (Label[])[txtLevel, txtPlayer]) _ = number.Transform.TweenBounceObject(1.2f, .3f);
        await Wait.RealSeconds(.2f, end);
        CanLeave = true;
    }

    async Task Jump(List<Standing> survivors, int to, CancellationToken end)
    {
        var box = rtBoxes[to].Transform;
        SoundManager.PlaySFX("sfx_warehouse_jump");
        foreach (var one in survivors) one.Face.SetParent(box);
        Arrange(survivors);
        foreach (var (i, one) in survivors.Index())
        {
            Tween hop = Hop(one.Face, box.ToWorld(new(PlaceOf(i, one.Position), 0)));
            if (i == 0) _ = hop.Then(() => animBoxes[to].Play("PopupLobbyChallenge_Box_Jump"));
            FeedBackManager.HapticClick();
            await Wait.RealSeconds(i == 0 ? .25f : .03f, end);
        }
    }

    /// <summary>Into the water, and down.</summary>
    static void Fall(UIRect face, FallTargets around)
    {
        if (around.GetTarget() is not { } target) return;
        Hop(face, target.Transform.Position).Then(() =>
        {
            InterfaceEffects.Splash.PlayOver((Widget)target.Parent!);
            face.SetParent(target.Transform);
            face.MoveLocalYTo(face.LocalPosition.Y - SinkDepth, SinkSeconds).Ease(Ease.Linear).Real();
            face.ScaleTo(0, .5f).Delay(SinkSeconds - HopSeconds).Real();
        });
    }

    static Tween Hop(UIRect face, Vector3 to) => face.Jump(to, Dice.Float(100, 120) * Canvas.PixelsPerUnit, 1, HopSeconds, useUnscaledTime: true);
}
