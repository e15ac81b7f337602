using System.Numerics;
using Engine;

// Its life: hidden until its turn, then one of four ways to the goal, then a second to let ribbon and sparks run out.
public sealed partial class DroppedItem
{
    const float GrowIn = .25f, EffectSeconds = 2, RunOut = 1;

    /// <summary>All that says how one of them flies. Places are pixels of the game area.</summary>
    public readonly record struct Flight
    {
        public required long Amount { get; init; }
        public required Vector2 Start { get; init; }
        public required Vector2 Goal { get; init; }
        public required eDroppedMotionType Motion { get; init; }
        public eDroppedTrailType Trail { get; init; }

        /// <summary>Before it is seen, and between its appearance and its flight.</summary>
        public float InitialDelay { get; init; }
        public float ShowDelay { get; init; }
        public float MoveDuration { get; init; }
        public float StartScale { get; init; }
        public float EndScale { get; init; }
        public ePoolUi CreateEffect { get; init; }
        public ePoolUi DestroyEffect { get; init; }

        /// <summary>The amount is a time in seconds.</summary>
        public bool IsTimeAmount { get; init; }
    }

    Flight flight;
    readonly Phase flying = new();

    /// <summary>The item has arrived; told once.</summary>
    public Relay OnDestroyItem { get; } = new();

    /// <summary>The item has arrived, or was taken away.</summary>
    public bool IsDone { get; private set; }
    public Image[] RendererImgs => rendererImgs;

    /// <param name="animation">Moves the picture while it flies.</param>
    public void Init(Art? sprite, AnimatorController? animation, in Flight how)
    {
        (goImg.Active, goAnim.Active) = (animation == null, animation != null);
        foreach (var image in rendererImgs) (image.Art, image.Enabled) = (sprite, sprite != null);
        if (animation != null) anim.Controller = animation;
        Stop();
        flight = how;
        IsDone = false;
        txtAmount.Text = how.Amount == 0 ? "" : how.IsTimeAmount ? how.Amount.ToLeftTimeStringForItem() : $"x{how.Amount}";
        foreach (var (type, ribbon) in trails) ribbon.Active = type == how.Trail;
        goRoot.Active = false;
        shine.Active = how.StartScale > 1; // a coin among many needs no light of its own
        Live(flying.Begin(within: Life)).RunAlone();
    }

    async Task Live(CancellationToken token)
    {
        await Wait.Seconds(flight.InitialDelay, token);
        Transform.Position = new(flight.Start, 0);
        goRoot.Active = true;
        switch (flight.Motion)
        {
            case eDroppedMotionType.GUIDE: await Home(token); break;
            case eDroppedMotionType.FLOATING: await Float(token); break;
            case eDroppedMotionType.POP_DESTROY: await Pop(token); break;
            case eDroppedMotionType.SWING: await Swing(token); break;
            default: return;
        }
        await End();
    }

    async Task End()
    {
        IsDone = true;
        foreach (var image in rendererImgs) image.Enabled = false;
        txtAmount.Text = "";
        shine.Active = false;
        ShowEffect(flight.DestroyEffect);
        OnDestroyItem.Dispatch();
        OnDestroyItem.RemoveAll();
        await Wait.RealSeconds(RunOut, Life);
        UIFxManager.Despawn(Transform);
    }

    void Stop()
    {
        flying.End();
        Tweens.StopAll(Transform);
    }

    protected override void OnDisable()
    {
        Stop();
        IsDone = true;
    }

    protected override void OnDestroy() => OnDestroyItem.RemoveAll();

    // ---- the ways -----------------------------------------------------------------------------------------------------

    async Task Pop(CancellationToken token)
    {
        Transform.LocalScale = default;
        _ = Transform.ScaleTo(flight.StartScale, GrowIn).Ease(Ease.OutBack).Real();
        await Appear(token);
    }

    async Task Float(CancellationToken token)
    {
        await Pop(token);
        float half = flight.MoveDuration / 2;
        _ = new Sequence(Transform).Append(MoveX(flight.Start.X + Aside(), half).Ease(Ease.OutSine)).Append(MoveX(flight.Goal.X, half).Ease(Ease.InSine)).Real();
        await Arrived(MoveY(flight.Goal.Y, flight.MoveDuration).Ease(flight.StartScale == 1 ? Ease.InBack : Ease.InSine).Real(), token);
    }

    /// <summary>Each takes a way of its own. The angle is in radians, and so as good as any.</summary>
    float Aside()
    {
        var way = flight.Goal - flight.Start;
        float length = way.Length();
        if (length <= 1e-5f) return 0;
        var (sin, cos) = MathF.SinCos(Dice.Float(-90, 90));
        return (way.X * cos - way.Y * sin) / length * Dice.Float(-40, 40);
    }

    async Task Swing(CancellationToken token)
    {
        Transform.LocalScale = new(flight.StartScale);
        await Appear(token);
        float back = .2f * flight.MoveDuration, forth = .8f * flight.MoveDuration, away = flight.Start.Y - .15f * (flight.Goal.Y - flight.Start.Y);
        _ = MoveX(flight.Goal.X, flight.MoveDuration).Ease(Ease.OutSine).Real();
        var swing = new Sequence(Transform)
            .Append(MoveY(away, back).Ease(Ease.OutCubic)).Join(Transform.ScaleTo(2 * flight.StartScale, back).Ease(Ease.OutCubic))
            .Append(MoveY(flight.Goal.Y, forth).Ease(Ease.InCubic)).Join(Transform.ScaleTo(flight.EndScale, forth).Ease(Ease.InCubic));
        await Arrived(swing.Real(), token);
    }

    /// <summary>Turns towards its goal more and more, and arrives after four seconds at the latest.</summary>
    async Task Home(CancellationToken token)
    {
        const float near = 30 / 1920f, ahead = .5f, fastest = 3000;
        double latest = Time.Real + 4;
        int turn = Dice.Int(5, 10);
        float speed = Dice.Float(.5f, .6f);
        Transform.LocalScale = new(flight.StartScale);
        Transform.LocalAngles = new(0, 0, turn * Side());
        float way = MathF.Max(ToGoal().Length(), 1e-5f);
        var direction = Vector2.Transform(ToGoal() / way, Matrix3x2.CreateRotation(Dice.Float(5, turn) * Side() * MathF.PI / 180));
        _ = MoveX(flight.Goal.X, Dice.Float(.3f, .4f)).Ease(Ease.OutCubic);
        while (Time.Real < latest && ToGoal().Length() > Screen.Height * near)
        {
            await Wait.EndOfFrame(token);
            var left = ToGoal();
            float done = 1 - Math.Clamp(left.Length() / way, 0, 1), pull = done * done;
            direction = Vector2.Normalize(left / MathF.Max(left.Length(), 1e-5f) * pull + direction * (1 - pull));
            float step = MathF.Min(Time.RealDelta * fastest * speed, MathF.Min(left.Length(), Screen.Height * ahead)); // never past the goal
            Transform.Position += new Vector3(direction * step, 0);
            Transform.LocalScale = new(flight.StartScale + done * (flight.EndScale - flight.StartScale));
        }

        Vector2 ToGoal() => flight.Goal - new Vector2(Transform.Position.X, Transform.Position.Y);
        static int Side() => Dice.Int(0, 2) * 2 - 1;
    }

    async Task Appear(CancellationToken token)
    {
        ShowEffect(flight.CreateEffect);
        if (flight.ShowDelay > 0) await Wait.Seconds(flight.ShowDelay, token);
    }

    /// <summary>The end of a flight; one that was stopped never ends.</summary>
    static async Task Arrived(Tween flight, CancellationToken token)
    {
        await flight;
        token.ThrowIfCancellationRequested();
    }

    Tween MoveX(float to, float seconds) =>
        Tween.Value(Transform, () => Transform.Position.X, x => Transform.Position = Transform.Position with { X = x }, to, seconds);

    Tween MoveY(float to, float seconds) =>
        Tween.Value(Transform, () => Transform.Position.Y, y => Transform.Position = Transform.Position with { Y = y }, to, seconds);

    void ShowEffect(ePoolUi effect)
    {
        if (effect != ePoolUi.NONE && UIFxManager.Spawn(effect, EffectSeconds) is { } shown) shown.Position = Transform.Position;
    }
}
