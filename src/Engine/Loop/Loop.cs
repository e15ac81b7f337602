namespace Engine;

/// <summary>The frame: twelve steps, the same with and without a window.</summary>
public static class Loop
{
    /// <summary>Scaled time that no physics step has used yet: so far the frame is ahead of them.</summary>
    public static float Unspent { get; private set; }

    /// <summary>How far the time stands between the last physics step and the next, 0 to 1.</summary>
    static float BetweenSteps => Unspent / Time.Step;

    /// <summary>Runs one frame with the time that <see cref="Time.Clock"/> shows.</summary>
    public static void RunFrame()
    {
        // 1. The clocks go on; scenes that are ready appear.
        Background.FinishMaking();
        Time.BeginFrame();
        Scenes.ActivateLoaded();
        Canvas.FollowScreen();

        // 2. Physics.
        Callbacks.RunStarts();
        RunPhysics();

        // 3. Input.
        PendingWait.RunInput();
        Touches.Advance();
        Keys.Advance();
        Pointer.Advance();

        // 4. Components, in the order in which they were enabled.
        Callbacks.RunStarts();
        Callbacks.RunFrames();

        // 5. Work from elsewhere, then every wait that has ended.
        MainThread.RunPosted();
        PendingWait.RunFrame();

        // 6. and 7. Motion and sound.
        Tweens.Advance();
        Animations.Advance();
        Audio.Advance();

        // 8. Late callbacks see everything where it will be drawn.
        Callbacks.RunLates();

        // 9. The dead go before the picture is made.
        Graveyard.Empty();

        // 10. The picture.
        Physics.Show(BetweenSteps);
        Layout.Refresh();
        Painting.Refresh();
        Picture.Draw();

        // 11. and 12.
        PendingWait.RunEndOfFrame();
        Graveyard.Empty();
        Preferences.SaveChanges();
    }

    static void RunPhysics()
    {
        const float rounding = 1e-5f;
        for (Unspent += Time.Delta; Unspent >= Time.Step - rounding; Unspent = MathF.Max(Unspent - Time.Step, 0))
        {
            Callbacks.RunSteps();
            Physics.Step();
            PendingWait.RunPhysicsStep();
        }
    }

    /// <summary>Forgets everything that lives, as at the start of the process. For tests.</summary>
    public static void Reset()
    {
        MainThread.Claim();
        Scenes.Reset();
        Graveyard.Empty();
        Physics.Reset();
        Touches.Reset();
        Keys.Reset();
        Pointer.Reset();
        Layout.Reset();
        Canvas.Reset();
        Stamps.Reset();
        Painting.Reset();
        Tweens.Reset();
        Animations.Reset();
        Audio.Reset();
        Haptics.Played.Clear();
        PendingWait.Reset();
        MainThread.Reset();
        Background.Forget();
        Application.Reset();
        Preferences.Forget();
        Screen.Reset();
        Time.Reset();
        StaticState.Reset();
        Unspent = 0;
    }
}
