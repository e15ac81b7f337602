using Content.Icons;
using Content.Interface;
using Engine;

/// <summary>The rabbit with its jetpack.</summary>
public sealed partial class Bunny_Spine : Component
{
    static readonly string[] poses = ["Standing", "Flying", "Falling", "Cheering"];

    public Animator aniSpines = null!;

    public static Widget Build(out Bunny_Spine bunny, At place)
    {
        bunny = new();
        var rabbit = new Widget(place, "Bunny")
        {
            bunny, new LayoutItem { IsIgnored = true }, // it may stand among the islands
            (bunny.aniSpines = new Animator(new AnimatorController([.. Clips()])) { IsReal = true }),
        };
        foreach (string pose in poses) rabbit.Add(new Drawn(Emblems.Climber(pose), At.Fill()) { Name = pose });
        rabbit.Add(new Drawn(Lights.Sparkle, At.Top(90, 90, 0, 120)) { Name = "Sparkle" });
        rabbit.Add(new Drawn(Water.Ripple, At.Bottom(300, 110, -20)) { Name = "Dust" });
        rabbit.Add(new Drawn(Water.Splash, At.Bottom(300, 170, -50)) { Name = "Blast" });
        return rabbit;
    }

    static IEnumerable<Clip> Clips()
    {
        yield return Pose("Ground_Idle_1", "Standing", 1.6f, Track.Scale("Standing", (0, 1), (.8f, 1.03f), (1.6f, 1)));
        yield return Pose("Ground_Idle_2", "Standing", 1.6f, Track.Turn("Standing", (0, 0), (.4f, 5), (1.2f, -5), (1.6f, 0)));
        yield return Pose("Ground_Idle_3", "Cheering", .9f, Hop("Cheering", 40), Track.Show("Sparkle", .2f, .7f));
        yield return Pose("Air_Idle_1", "Flying", 1.6f, Bob());
        yield return Pose("Air_Idle_2", "Flying", 1.6f, Bob(), Track.Turn("Flying", (0, 0), (.4f, 10), (1.2f, -10), (1.6f, 0)));
        yield return Pose("Air_Idle_3", "Flying", 1.6f, Bob(), Track.Turn("Flying", (0, 0), (.5f, 0), (1.1f, 360), (1.6f, 360)));
        yield return Pose("Up_Start", "Flying", 1, Track.Scale("Flying", (0, .9f), (.4f, .86f), (.61f, 1.1f), (1, 1)), Track.Show("Blast", .5f, .8f));
        yield return Pose("Air_Up_Start", "Flying", 1, Track.Scale("Flying", (0, 1), (.4f, .88f), (.61f, 1.1f), (1, 1)));
        yield return Pose("Up_Stop_Air", "Flying", .5f, Track.Move("Flying", (0, new(0, 20, 0)), (.25f, new(0, -14, 0)), (.5f, default)));
        yield return Pose("Up_Landing", "Standing", .5f, Track.Scale("Standing", (0, 1), (.12f, .86f), (.32f, 1.06f), (.5f, 1)), Track.Show("Dust", 0, .25f));
        yield return Pose("Fall", "Falling", 1.8f, Track.Turn("Falling", (0, 0), (.4f, 14), (.8f, -14), (1.51f, 0)), Track.Show("Falling", 0, 1.51f),
            Track.Show("Standing", 1.51f), Track.Scale("Standing", (0, 1), (1.51f, .8f), (1.7f, 1.06f), (1.8f, 1)), Track.Show("Dust", 1.51f, 1.75f));
        yield return Pose("Ground_Reward", "Cheering", 1, Hop("Cheering", 60), Track.Show("Sparkle", .1f, .8f));
        yield return Pose("Air_Reward", "Cheering", 1, Hop("Cheering", 50), Track.Turn("Cheering", (0, 0), (.25f, 8), (.75f, -8), (1, 0)));
    }

    static Track Bob() => Track.Move("Flying", (0, default), (.8f, new(0, 22, 0)), (1.6f, default));

    static Track Hop(string pose, float height) =>
        Track.Move(pose, (0, default), (.25f, new(0, height, 0)), (.5f, default), (.75f, new(0, height * .6f, 0)), (.9f, default));

    /// <summary>Nothing else is seen but what the movements switch on.</summary>
    static Clip Pose(string name, string shown, float length, params Track[] movements)
    {
        var clip = new Clip(name, length);
        foreach (string part in (string[])[.. poses, "Sparkle", "Dust", "Blast"]) clip.Add(Track.Show(part, part == shown ? 0 : float.MaxValue));
        foreach (var rest in (Track[])[Track.Turn(shown, (0, 0)), Track.Scale(shown, (0, 1)), Track.Move(shown, (0, default))]) clip.Add(rest);
        foreach (var movement in movements) clip.Add(movement);
        return clip;
    }
}
