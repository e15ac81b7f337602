/*
 * Checks that eases, tweens, sequences, damping, animators and timelines reach the right values
 * and fire their callbacks at the right time. Tests advance the clock by hand, with Frames for a
 * number of ordinary frames or Frame for one of a given length, and callbacks leave words in a
 * list that is compared at the end. The list belongs to the instance, so it starts empty for each
 * test.
 */
using System.Numerics;

namespace Engine.Tests;

public class MotionTests : EngineTest
{
    readonly List<string> story = [];

    [Fact]
    public void Eases_and_curves_keep_their_ends()
    {
        foreach (var ease in new[] { Ease.Linear, Ease.InSine, Ease.OutQuad, Ease.InOutCubic, Ease.InCirc, Ease.InBack, Ease.OutBack })
        {
            Assert.Equal(0, ease(0), 4);
            Assert.Equal(1, ease(1), 4);
        }
        // Half way, 1 - (1 - 0.5)² gives 0.75.
        Assert.Equal(.75f, Ease.OutQuad(.5f));
        // This ease overshoots before it settles, so its results may not be taken to stay between
        // 0 and 1.
        Assert.True(Ease.OutBack(.6f) > 1);
        Assert.Equal(.25f, Curve.Linear.At(.25f), 4);
        // This matches 3t² - 2t³: 0.1875 - 0.03125 = 0.15625.
        Assert.Equal(.15625f, Curve.EaseInOut.At(.25f), 4);
        Assert.Equal((0, 1), (Curve.Linear.At(-3), Curve.Linear.At(9)));
    }

    [Fact]
    public void A_tween_runs_its_time_tells_its_end_and_dies_with_its_target()
    {
        var box = SceneObject.Create("box");
        var tween = box.Transform.MoveTo(new(4, 0, 0), .5f).Ease(Ease.Linear).Then(() => story.Add("there"));
        // Fifteen frames are a quarter of a second, half of the tween's time, hence 2 of 4.
        Frames(15);
        Assert.Equal(2, box.Transform.Position.X, 3);
        Frames(15);
        Assert.Equal(4, box.Transform.Position.X);
        Assert.Equal(["there"], story);
        Assert.False(tween.IsAlive);

        box.Transform.MoveTo(new(9, 0, 0), 1).Then(() => story.Add("never"));
        // The finished tween no longer counts, and a stopped one does not call its Then.
        Assert.Equal(1, Tweens.StopAll(box.Transform));
        box.Transform.ScaleTo(2, 1).Complete();
        Assert.Equal(2, box.Transform.LocalScale.X);
        box.Transform.ScaleTo(3, 1).Then(() => story.Add("never"));
        box.DestroyNow();
        // Seventy frames outlast the one-second tween, so "never" would show up if it had survived
        // its target.
        Frames(70);
        Assert.Equal(["there"], story);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Scaled_and_real_tweens_follow_their_clocks()
    {
        Time.Scale = 0;
        var box = SceneObject.Create("box");
        box.Transform.MoveLocalXTo(1, .1f);
        box.Transform.MoveLocalYTo(1, .1f).Real();
        Frames(10);
        Assert.Equal(new Vector3(0, 1, 0), box.Transform.LocalPosition);
    }

    [Fact]
    public void A_sequence_plays_in_order_and_survives_a_long_frame()
    {
        var box = SceneObject.Create("box");
        // X runs to 0.2 s with Y beside it, the call follows, the pause lasts to 0.3 s and the way
        // back to 0.5 s, which is just five frames of 0.1 s.
        new Sequence(box)
            .Append(box.Transform.MoveLocalXTo(1, .2f)).Join(box.Transform.MoveLocalYTo(1, .1f))
            .Call(() => story.Add($"after {box.Transform.LocalPosition.X}"))
            .Pause(.1f)
            .Append(box.Transform.MoveLocalXTo(0, .2f))
            .Then(() => story.Add("end"));
        for (int i = 0; i < 5; i++) Frame(.1);
        Assert.Equal(["after 1", "end"], story);
        Assert.Equal(new Vector3(0, 1, 0), box.Transform.LocalPosition);
    }

    [Fact]
    public void Damped_following_does_not_depend_on_the_frame_rate()
    {
        float Follow(int steps)
        {
            float at = 0, velocity = 0;
            // The same 0.2 s is cut into more or fewer steps; velocity carries the state between
            // them, so the caller must keep it.
            for (int i = 0; i < steps; i++) at = Smooth.Damp(at, 10, ref velocity, .1f, .2f / steps);
            return at;
        }
        Assert.Equal(Follow(1), Follow(20), 3);
        Assert.InRange(Follow(10), 8, 10);
    }

    [Fact]
    public void Animation_events_fire_even_when_a_frame_skips_past_them()
    {
        var fire = new Clip("Fire", .5f) { Track.Scale("", (0, 1), (.5f, 2)), new ClipEvent(.1f, _ => story.Add("fire")), new ClipEvent(.5f, _ => story.Add("end")) };
        var animator = new Animator(new AnimatorController(new Clip("Idle", 1, loops: true), fire).On("go", "Fire").After("Fire", "Idle"));
        var cannon = new SceneObject("cannon") { animator }.Place();
        Frame();
        Assert.Equal("Idle", animator.State);
        animator.SetTrigger("go");
        Time.Scale = 10; // one frame of 0.1 s is a second of game time
        // Each frame spans twice the length of Fire, so both events, even the one on its very end,
        // must be caught up in order.
        Frame(.1);
        Frame(.1);
        Assert.Equal(["fire", "end"], story);
        Assert.Equal("Idle", animator.State);
        // Idle has no scale track, so the last value set by Fire stays.
        Assert.Equal(2, cannon.Transform.LocalScale.X);
    }

    [Fact]
    public void An_event_may_start_its_own_state_again()
    {
        // Declared before the clip because the event refers to it; the event runs only in later
        // frames, when it has been assigned.
        Animator? animator = null;
        var again = new Clip("Again", 1) { new ClipEvent(.5f, _ => { story.Add("event"); animator!.Play("Again"); }) };
        new SceneObject("wheel") { (animator = new(new(again))) }.Place();
        // The event comes at 0.5 s and restarts the clip, so the next is due at 1 s, after these
        // 50 frames have ended.
        Frames(50);
        Assert.Equal(["event"], story);
    }

    [Fact]
    public void A_timeline_plays_once_without_its_muted_tracks()
    {
        var line = new Timeline(new Clip("easy", .2f) { new ClipEvent(0, _ => story.Add("easy")) }, new Clip("hard", .3f) { new ClipEvent(.3f, _ => story.Add("hard")) });
        SceneObject.Create("cart").Add(line);
        line.Mute("easy");
        line.Play();
        Frames(30);
        Assert.Equal(["hard"], story);
        Assert.False(line.IsPlaying);
    }
}
