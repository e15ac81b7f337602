using System.Numerics;

namespace Engine;

/// <summary>
/// Throws particles from the place of its object in the world or, below a canvas, from the middle of its rectangle, between the widgets
/// around it. It plays whenever its object appears. Systems on objects below it follow its commands.
/// </summary>
public sealed class ParticleSystem(ParticleRecipe recipe) : Renderer, ICanvasPart
{
    struct Particle
    {
        public Vector3 Place, Speed;
        public float Age, Life, Size, Angle, Spin, Flip;
        public Sprite Sprite;
        public Colour Colour;
    }

    Particle[] particles = new Particle[Math.Max(recipe.Burst, 8)];
    int count;
    float time, owed;
    bool emits, burst;

    public ParticleRecipe Recipe { get; } = recipe;

    /// <summary>Starts by itself when its object appears.</summary>
    public bool PlaysAtOnce { get; init; } = true;

    /// <summary>Switches the birth of new particles off, without stopping the clock.</summary>
    public bool Emits { get; set; } = true;

    public bool IsPlaying => emits;

    /// <summary>Whether it plays or some of its particles are still to be seen.</summary>
    public bool IsAlive => emits || count > 0;

    public int Count => count;

    /// <summary>Begins a new round, unless one is running. Particles of the last one live on.</summary>
    public void Play() => ForAll(static system =>
    {
        if (system.emits) return;
        system.emits = true;
        system.burst = false;
        system.owed = 0;
        system.time = -system.Recipe.Delay;
    });

    /// <summary>Lets no more particles be born.</summary>
    public void Stop() => ForAll(static system => system.emits = false);

    /// <summary>Takes all particles away.</summary>
    public void Clear() => ForAll(static system => system.count = 0);

    /// <summary>Begins anew without a trace of what was before.</summary>
    public void Restart()
    {
        Stop();
        Clear();
        Play();
    }

    static readonly List<ParticleSystem> branch = [];

    void ForAll(Action<ParticleSystem> command)
    {
        if (Owner == null) return;
        branch.Clear();
        Object.CollectBelow(branch, includeInactive: true);
        foreach (var system in branch) command(system);
    }

    /// <summary>From the place where particles are born to the world.</summary>
    Matrix4x4 Source => Transform is UIRect rect ? Matrix4x4.CreateTranslation(new(rect.Rect.Centre, 0)) * Transform.World
        : Transform.Shown;

    public override Bounds Bounds
    {
        get
        {
            var pose = Source;
            Bounds bounds = new(pose.Translation, pose.Translation);
            for (int i = 0; i < count; i++)
            {
                var place = Recipe.IsAttached ? Vector3.Transform(particles[i].Place, pose) : particles[i].Place;
                var half = new Vector3(particles[i].Size / 2);
                bounds = bounds.Join(new(place - half, place + half));
            }
            return bounds;
        }
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Animations.Add(this);
        if (!PlaysAtOnce) return;
        (emits, burst, owed, time) = (true, false, 0, -Recipe.Delay);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Animations.Remove(this);
        count = 0;
        emits = false;
    }

    // ---- movement -------------------------------------------------------------------------------------------------

    internal void Advance()
    {
        float passed = Recipe.IsReal ? Time.RealDelta : Time.Delta;
        if (passed == 0) return;
        Move(passed);
        if (emits) Emit(passed);
    }

    void Move(float passed)
    {
        float kept = MathF.Exp(-Recipe.Drag * passed);
        var pull = Recipe.Pull * (Recipe.IsAttached ? 1 : Transform.Scale.Y) * passed;
        var turn = Quaternion.CreateFromAxisAngle(Axis, Recipe.Orbit * passed * MathF.PI / 180);
        for (int i = 0; i < count; i++)
        {
            ref var particle = ref particles[i];
            particle.Age += passed;
            if (particle.Age >= particle.Life)
            {
                particle = particles[--count];
                i--;
                continue;
            }
            particle.Speed = particle.Speed * kept + pull;
            particle.Place += particle.Speed * passed;
            if (Recipe.Orbit != 0) (particle.Place, particle.Speed) = (Vector3.Transform(particle.Place, turn),
                Vector3.Transform(particle.Speed, turn));
            particle.Angle += particle.Spin * passed;
        }
    }

    Vector3 Axis => Recipe.IsFlat ? Vector3.UnitZ : Vector3.UnitY;

    void Emit(float passed)
    {
        time += passed;
        if (time < 0) return;
        if (!burst) Bear(Recipe.Burst);
        burst = true;
        owed += Recipe.Rate * MathF.Min(passed, time);
        int whole = (int)owed;
        owed -= whole;
        Bear(whole);
        if (time < Recipe.Duration) return;
        emits = Recipe.Loops;
        time -= Recipe.Duration;
        burst = false;
    }

    void Bear(int number)
    {
        if (!Emits) return;
        if (count + number > particles.Length) Array.Resize(ref particles, Math.Max(count + number, particles.Length * 2));
        var pose = Recipe.IsAttached ? Matrix4x4.Identity : Source;
        float scale = Recipe.IsAttached ? 1 : Transform.Scale.Y;
        for (int i = 0; i < number; i++)
        {
            var place = PickPlace();
            var way = Recipe.FliesOutwards && place != default ? Vector3.Normalize(place) : PickWay();
            particles[count++] = new()
            {
                Place = Vector3.Transform(place + Recipe.Middle, pose), Speed = Vector3.TransformNormal(way, pose) * Recipe.Speed.Pick(),
                Life = Recipe.Life.Pick(), Size = Recipe.Size.Pick() * scale, Angle = Recipe.Angle.Pick(), Spin = Recipe.Spin.Pick(),
                Flip = Recipe.Flip.Pick(),
                Sprite = Recipe.Sprites[Random.Shared.Next(Recipe.Sprites.Length)],
                Colour = Recipe.Colours[Random.Shared.Next(Recipe.Colours.Length)],
            };
        }
    }

    Vector3 PickPlace()
    {
        var area = Recipe.IsFlat ? Recipe.Area with { Z = 0 } : Recipe.Area;
        if (area == default) return default;
        static float Any() => Random.Shared.NextSingle() * 2 - 1;
        if (Recipe.Form == ParticleForm.Box) return new Vector3(Any(), Any(), Any()) * area;
        // A side of 0 makes a disc, which has to be filled as evenly as a ball.
        Vector3 sides = new(area.X > 0 ? 1 : 0, area.Y > 0 ? 1 : 0, area.Z > 0 ? 1 : 0), place;
        do place = new Vector3(Any(), Any(), Any()) * sides;
        while (place.LengthSquared() is > 1 or < .0001f);
        return (Recipe.Form == ParticleForm.Shell ? Vector3.Normalize(place) : place) * area;
    }

    /// <summary>A direction within the spread, all equally likely.</summary>
    Vector3 PickWay()
    {
        var main = Vector3.Normalize(Recipe.Direction);
        float spread = Recipe.Spread * MathF.PI / 180;
        if (Recipe.IsFlat)
        {
            var (sin, cos) = MathF.SinCos((Random.Shared.NextSingle() * 2 - 1) * spread);
            return new(main.X * cos - main.Y * sin, main.X * sin + main.Y * cos, 0);
        }
        float along = 1 - Random.Shared.NextSingle() * (1 - MathF.Cos(spread)), beside = MathF.Sqrt(1 - along * along);
        var (y, x) = MathF.SinCos(Random.Shared.NextSingle() * MathF.Tau);
        var right = Vector3.Normalize(Vector3.Cross(main, MathF.Abs(main.Y) > .9f ? Vector3.UnitX : Vector3.UnitY));
        return main * along + (right * x + Vector3.Cross(right, main) * y) * beside;
    }

    // ---- drawing --------------------------------------------------------------------------------------------------

    private protected override bool IsSeenBy(Camera camera) => count > 0 && base.IsSeenBy(camera) && Object.GetAbove<Canvas>() == null;

    private protected override void Draw(QuadBatch batch) => Draw(batch, batch.Camera!.Transform.Rotation, 1);

    void ICanvasPart.Draw(QuadBatch batch, float opacity) => Draw(batch, Transform.Rotation, opacity);

    /// <param name="facing">The plane of the pictures.</param>
    void Draw(QuadBatch batch, Quaternion facing, float opacity)
    {
        Vector3 right = Vector3.Transform(Vector3.UnitX, facing), up = Vector3.Transform(Vector3.UnitY, facing);
        var pose = Recipe.IsAttached ? Source : Matrix4x4.Identity;
        float scale = Recipe.IsAttached ? Transform.Scale.Y : 1;
        for (int i = 0; i < count; i++)
        {
            ref readonly var particle = ref particles[i];
            float share = particle.Age / particle.Life, height = particle.Size * scale * Recipe.Growth.At(share), stretch = 1;
            var (sin, cos) = MathF.SinCos(particle.Angle * MathF.PI / 180);
            if (Recipe.Stretch is { } seconds)
            {
                var circling = Vector3.Cross(Axis * (Recipe.Orbit * MathF.PI / 180), particle.Place);
                var speed = Vector3.TransformNormal(particle.Speed + circling, pose);
                Vector2 seen = new(Vector3.Dot(speed, right), Vector3.Dot(speed, up));
                float length = seen.Length();
                if (length > 0) (sin, cos) = (-seen.X / length, seen.Y / length);
                stretch += length * seconds / MathF.Max(height, 1e-6f);
            }
            float width = height * particle.Sprite.Size.X / particle.Sprite.Size.Y;
            if (particle.Flip != 0) width *= MathF.Cos(particle.Age * particle.Flip * MathF.PI / 180);
            Vector3 across = (right * cos + up * sin) * width, along = (up * cos - right * sin) * (height * stretch);
            var place = Vector3.Transform(particle.Place, pose);
            batch.Draw(particle.Sprite,
                new(across.X, across.Y, across.Z, 0, along.X, along.Y, along.Z, 0, 0, 0, 0, 0, place.X, place.Y, place.Z, 1),
                new(-.5f, -.5f, 1, 1), particle.Colour.Faded(Recipe.Fade.At(share) * opacity), Recipe.IsGlowing);
        }
    }
}
