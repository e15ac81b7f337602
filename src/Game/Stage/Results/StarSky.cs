using Content.Effects;
using Content.Icons;
using Content.Interface;
using Content.Sound;
using Engine;

namespace Dunnick.InGame.UI;

/// <summary>Three pale stars over a result. Those that were earned fly in from the front and cover them, one after another.</summary>
sealed class StarSky : Widget
{
    const float Flight = .3f;

    static readonly (float X, float Y, float Size, float Lean)[] places = [(-292, -44, 300, 12), (0, 34, 380, 0), (292, -44, 300, -12)];

    readonly Animator animator = new(new AnimatorController([Rise, .. Enumerable.Range(1, places.Length).Select(Landing)]));

    public StarSky(At place) : base(place, "Sky")
    {
        Add(animator);
        Add(Events);
        foreach (var (i, (x, y, size, lean)) in places.Index())
        {
            var pale = new Drawn(Emblems.NoStar, At.Centre(size, size, x, y)) { Name = $"Pale_{i}" };
            pale.Rect.LocalAngles = new(0, 0, lean);
            Add(pale);
        }
        foreach (var (i, (x, y, size, _)) in places.Index())
            Add(new Drawn(Emblems.Star, At.Centre(size, size, x, y)) { Name = $"Star_{i}", Active = false });
    }

    /// <summary>Says "HardHaptic" whenever a star lands.</summary>
    public AnimationEventHandler Events { get; } = new();

    /// <summary>How long it takes until so many stars have landed.</summary>
    public static float LandingSeconds(int count) => Moments.FirstStarLands + Moments.NextStarLands * (count - 1);

    /// <summary>The pale stars come up.</summary>
    public void Await() => animator.Play(nameof(Rise));

    public void Land(int count) => animator.Play($"{count}");

    static Clip Rise
    {
        get
        {
            var clip = new Clip(nameof(Rise), .66f);
            for (int i = 0; i < places.Length; i++)
            {
                float start = .1f + .07f * i;
                clip.Add(Track.Scale($"Pale_{i}", (0, 0), (start, 0), (start + .18f, 1.12f), (start + .3f, 1)));
                clip.Add(Track.Show($"Star_{i}", float.MaxValue));
            }
            return clip;
        }
    }

    /// <summary>Each lands with a thud that sparks.</summary>
    static Clip Landing(int count)
    {
        var clip = new Clip($"{count}", LandingSeconds(count) + Flight);
        for (int i = 0; i < places.Length; i++) clip.Add(Track.Scale($"Pale_{i}", (0, 1)));
        for (int i = 0; i < count; i++)
        {
            float end = LandingSeconds(i + 1), start = end - Flight, lean = places[i].Lean;
            string star = $"Star_{i}";
            clip.Add(Track.Show(star, start));
            clip.Add(Track.Scale(star, (start, .4f), (start + .14f, 1.8f), (end, .9f), (end + .08f, 1.12f), (end + .18f, 1)));
            clip.Add(Track.Turn(star, (start, lean + 130), (end, lean)));
            clip.Add(ClipEvent.Call<AnimationEventHandler>(end, handler => handler.Event("HardHaptic")));
            clip.Add(new ClipEvent(end, sky => InterfaceEffects.StarLanding.PlayOver((Widget)sky.Find(star)!)));
        }
        return clip;
    }
}
