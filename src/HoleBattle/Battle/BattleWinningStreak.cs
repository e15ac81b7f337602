using System.Numerics;
using Content.Effects;
using Content.Icons;
using Dunnick.InGame;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>Thanks for wins in a row: a gift pops up before the player, opens, and its toys rain down around the hole.</summary>
sealed class BattleWinningStreak : Component
{
    const float PopSeconds = .4f, LookSeconds = .5f, FlightSeconds = 1, LeaveSeconds = .3f, Patience = 6;

    /// <summary>How far in front of the hole the toys come down, and how wide they spread.</summary>
    const float Near = 2.6f, Spread = 1.9f;

    /// <summary>So many toys share a distance, each group a farther one.</summary>
    static readonly int[] stepCounts = [1, 2, 4, 6, int.MaxValue];

    static readonly eOption[] distances =
    [
        eOption.WINNING_STREAK_PROP_DRAW_DIST_1, eOption.WINNING_STREAK_PROP_DRAW_DIST_2, eOption.WINNING_STREAK_PROP_DRAW_DIST_3,
        eOption.WINNING_STREAK_PROP_DRAW_DIST_4, eOption.WINNING_STREAK_PROP_DRAW_DIST_5,
    ];

    /// <summary>Paper and ribbon, one pair for each win in a row; longer rows get the last.</summary>
    static readonly (int Paper, int Ribbon)[] boxes = [(0x55C4F5, 0xFFFFFF), (0x9A62F0, 0xFFC928), (0xFFC02C, 0xE8372F)];

    SceneObject? box;

    static Hole Hole => InGameManager.Battle!.Hole;

    /// <summary>The toys are on their way.</summary>
    public Relay OnSpawn { get; } = new();

    bool isDone;

    /// <summary>Begins to make all boxes, so that none is late.</summary>
    public static void Prepare()
    {
        foreach (var look in boxes)
            foreach (bool isOpen in (bool[])[false, true]) Box(look, isOpen).Destroy();
    }

    static SceneObject Box((int Paper, int Ribbon) look, bool isOpen) =>
        SceneryMesh.Of($"Streak_{look.Paper}_{isOpen}", () => HoleItems.Gift(look.Paper, look.Ribbon, isOpen), 64, castsShadow: false);

    /// <summary>Ends when the gift is gone.</summary>
    public async Task Play(int winningStreak)
    {
        Hole.UI.Object.Active = false; // it would shine through the box
        int streak = Math.Clamp(winningStreak, 0, Facade.Spec.TWinningStreak.All.Max(row => row.count));
        Show(streak).RunAlone();
        double latest = Time.Scaled + Patience;
        await Wait.Until(() => isDone || Time.Scaled > latest, Life);
        Done();
    }

    async Task Show(int streak)
    {
        SoundManager.PlaySFX("sfx_winning_streak_box_spawn");
        PutBox(streak, isOpen: false);
        var place = box!.Transform;
        var size = place.LocalScale;
        place.LocalScale = default;
        await place.ScaleTo(size, PopSeconds).Ease(Ease.OutBack).Until(Life);
        await new Tween(this, LookSeconds, null, t => place.LocalAngles = new(0, 0, 9 * t * MathF.Sin(t * 26))).Until(Life);
        OpenBox(streak);
        SpawnProps(streak);
        await Wait.Seconds(FlightSeconds, Life);
        await box.Transform.ScaleTo(0, LeaveSeconds).Ease(Ease.InBack).Until(Life);
        Done();
    }

    void OpenBox(int streak)
    {
        SoundManager.PlaySFX("sfx_winning_streak_box_open");
        PutBox(streak, isOpen: true);
        HoleEffects.Gulp.Play(default, parent: box);
    }

    /// <summary>The box hangs before the camera, below the middle of the picture.</summary>
    void PutBox(int streak, bool isOpen)
    {
        box.OrNull()?.DestroyNow();
        if (BattleCamera.Inst is not { } eye) return;
        float far = Vector3.Distance(eye.Transform.Position, Hole.Transform.Position);
        box = Box(boxes[Math.Clamp(streak, 1, boxes.Length) - 1], isOpen);
        box.Transform.LocalPosition = new(0, far * -.05f, far * .5f);
        box.Transform.LocalAngles = new(-14, 0, 0);
        box.Transform.LocalScale = new(far * .045f);
        box.Place(eye.Object);
    }

    void SpawnProps(int streak)
    {
        string[] toys = [.. Facade.Spec.TWinningStreak.All.Where(row => row.count == streak)
            .SelectMany(row => Enumerable.Repeat(row.prop_type.ToString(), (int)Math.Ceiling(row.prop_count)))];
        for (int i = 0; i < toys.Length; i++) Throw(toys[i], i, toys.Length);
        OnSpawn.Dispatch();
    }

    /// <summary>Side by side, so that none lands on another.</summary>
    void Throw(string toy, int number, int count)
    {
        var (battle, from) = (InGameManager.Battle!, box!.Transform.Position);
        if (battle.Map.SpawnProp(toy, 0, from, new(0, Dice.Float(0, 360), 0)) is not { } prop) return;
        prop.SetAlwaysActive(true);
        prop.SetScale(.05f, 0);
        prop.SetScale(1, FlightSeconds);
        float ahead = Near + (float)SpecCall.Option(distances[Array.FindIndex(stepCounts, most => number < most)]);
        var target = battle.Hole.Transform.Position + new Vector3((number - (count - 1) / 2f) * Spread, 0, ahead * battle.Hole.Radius);
        prop.Rigidbody.Velocity = (target - from) / FlightSeconds - Physics.Gravity * (FlightSeconds / 2);
        SoundManager.PlaySFX("sfx_winning_streak_throw");
    }

    protected override void OnDestroy() => Done();

    void Done()
    {
        box.OrNull()?.Destroy();
        box = null;
        if (InGameManager.Battle is { Hole.UI: { IsGone: false } badge }) badge.Object.Active = true;
        isDone = true;
    }
}
