using Content.Interface;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>The countdown with the level's badge. It turns blue while a stopwatch holds it, and red towards the end.</summary>
sealed class UIBattleTimer : Component
{
    /// <summary>How far the clock sticks out on the left.</summary>
    public const float ClockHangs = 40;

    const float Pressing = 10, CountSeconds = .5f, AddedSeconds = 1.4f;
    const int FirstPausedStage = 3;

    static readonly TextLook calm = Kit.Count.At(48);
    static readonly TextLook pressing = calm with { Top = Colour.Rgb(0xFFB0A4), Bottom = Colour.Rgb(0xFF6B62) };

    Label time = null!, added = null!;
    SceneObject frozen = null!;
    int shown = -1;

    /// <summary>Seconds that the battle has already while they still fly here.</summary>
    float coming;

    /// <summary>Where flying time goes.</summary>
    public UIRect TrTimer { get; private set; } = null!;

    static BattleControllerBase? Battle => InGameManager.Battle;

    public static Widget Build(out UIBattleTimer timer)
    {
        var self = timer = new();
        var tone = Battle!.LevelData.difficulty switch { eDifficulty.HARD => Tone.Red, eDifficulty.SUPER_HARD => Tone.Pink, _ => Tone.Violet };
        var badge = new Drawn(Buttons.Name(tone), At.TopLeft(230, 96, 30, 34));
        badge.Add(new Words($"Lv.{Facade.stage}", Kit.Title.On(tone).At(44), badge.Inside));
        var counter = new Drawn(Meters.Counter, At.Top(288, 82, y: 40, x: 16));
        counter.Add(self.frozen = new Drawn(Cells.Name(Tone.Blue), At.Fill(-8, -8, -8, -10)) { Active = false });
        counter.Add(new Words(out self.time, calm, counter.Inside));
        counter.Add(new Drawn("Icon_Clock", At.Left(108, 108, -ClockHangs)));
        counter.Add(new Words(out self.added,
            Kit.Title.On(Tone.Green).At(44) with { Top = Colour.Rgb(0xE4FFB8), Bottom = Colour.Rgb(0x9BE84F) }, At.Right(120, 60, -112)));
        self.TrTimer = counter.Rect;
        var pause = new ToyButton(Tone.Yellow, At.TopRight(Kit.RoundButton, Kit.RoundButton, 30, 32), new UCButton(OnClickPause)).With(new AutoPause());
        pause.Add(new Drawn(Signs.Name(Sign.Pause, Tone.Yellow), At.Centre(56, 56)));
        ((SceneObject)pause).Active = Facade.stage >= FirstPausedStage;
        return new Widget(At.Fill(), "Timer") { self, badge, counter, pause };
    }

    /// <summary>Only while the battle runs: what is won already can't be left as a loss.</summary>
    static void OnClickPause()
    {
        if (Battle is { Flow: eBattleFlow.BATTLE }) PopupManager.Show(ePopupType.PAUSE).RunAlone();
    }

    /// <summary>Holds back added time until it arrives with <see cref="ShowAdded"/>.</summary>
    public void Expect(int seconds) => coming += seconds;

    public void ShowAdded(int seconds)
    {
        SoundManager.PlaySFX("sfx_time_boost");
        added.Text = $"+{seconds}";
        TrTimer.TweenBounceObject(1.2f, .2f);
        float counted = 0;
        new Tween(this, CountSeconds, null, t =>
        {
            coming -= seconds * t - counted;
            counted = seconds * t;
        });
        new Tween(this, AddedSeconds, null, null).Then(() => added.Text = "");
    }

    protected override void OnLateUpdate()
    {
        if (Battle is not { } battle) return;
        frozen.Active = BattleSpecialAbilityManager.Inst.IsTimeStopped;
        float left = MathF.Max(battle.Timer.LeftTime - coming, 0);
        Write(left);
        time.Look = left < Pressing ? pressing : calm;
    }

    void Write(float left)
    {
        if (shown == (int)left) return;
        shown = (int)left;
        time.Text = $"{shown / 60}:{shown % 60:00}";
    }
}
