/*
 * Short looping scenes are put together from named widgets and a list of tracks that move, scale,
 * turn or show them over time. Scene joins the two: a track finds its widget by name, with a path
 * such as Clock/9 for a nested one, so a name changed in one place must change in the other. Times
 * are in seconds and places are measured from the centre. Most stories end as they began or with
 * their actors hidden, so that the loop shows no jump. Floor and Gift are still pictures without a
 * story.
 */
using System.Numerics;
using Content.Interface;
using Content.Scenery;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>Little scenes that show what something new does. Each tells its story again and again.</summary>
static class Introductions
{
    const string Hole = "Hole_Plain", GoldenHole = "Hole_Golden", Bombs = "Town_Special_Bomb";

    static Widget Scene(float seconds, Track[] story, params ReadOnlySpan<Widget> things)
    {
        // The clip's length is given apart from the tracks, so keys later than seconds would lie
        // beyond the end of the loop.
        var clip = new Clip("Story", seconds, loops: true);
        foreach (var track in story) clip.Add(track);
        var scene = new Widget(At.Fill(), "Scene") { new Animator(new AnimatorController(clip)) { IsReal = true } };
        foreach (var thing in things) scene.Add(thing);
        return scene;
    }

    /// <summary>
    /// A place given here is only where the widget starts out; a Move track for the same name
    /// decides where it is seen. That is why several moving things are made without x and y.
    /// </summary>
    static Widget Icon(string name, string icon, float size, float x = 0, float y = 0) =>
        new(At.Centre(size, size, x, y), name) { new Drawn(icon, At.Fill()) };

    static Widget Toy(string name, string toy, float size, float x = 0, float y = 0) =>
        new(At.Centre(size, size, x, y), name) { new Image(ToyBox.IconOf(toy), catchesTouches: false) };

    /// <summary>All scenes play on a lawn as towns have it.</summary>
    public static Widget Floor()
    {
        const float tile = 272;
        var floor = new Widget(At.Fill(), "Floor");
        // Three columns and two rows: i = 4 gives column 1 and row 1, so x = 0 and y = 136. The
        // six tiles cover 816 by 544 around the centre.
        for (int i = 0; i < 6; i++) floor.Add(new Drawn(TownTiles.Ground(TownTheme.Garden), At.Centre(tile, tile, (i % 3 - 1) * tile, (i / 3 - .5f) * tile)));
        return floor;
    }

    /// <summary>
    /// Full size until the given moment, then gone a quarter of a second later. The first key holds
    /// the size; without it the thing would shrink from the start.
    /// </summary>
    static Track Vanishes(string name, float at) => Track.Scale(name, (0, 1), (at, 1), (at + .25f, 0));

    /// <summary>The glass glides over a row of toys and marks those that are asked for.</summary>
    public static Widget Search() => Scene(4,
        [
            Track.Move("Glass", (0, new(-330, 50, 0)), (2.2f, new(330, 50, 0))),
            Track.Scale("Glass", (0, 0), (.2f, 1), (2.1f, 1), (2.4f, 0)),
            Track.Scale("First", (0, 0), (.7f, 0), (.9f, 1.15f), (1.05f, 1), (3.7f, 1), (3.9f, 0)),
            Track.Scale("Second", (0, 0), (1.5f, 0), (1.7f, 1.15f), (1.85f, 1), (3.7f, 1), (3.9f, 0)),
        ],
        Toy("Toy1", "Apple", 130, -285, -20), Toy("Toy2", "ToyDuck", 140, -95, -20), Toy("Toy3", "Mug", 130, 95, -20),
        Toy("Toy4", "ToyDuck", 140, 285, -20), Icon("First", HoleMarks.LockOn, 190, -95, -20), Icon("Second", HoleMarks.LockOn, 190, 285, -20),
        Icon("Glass", "Hole_Magnifier", 190));

    /// <summary>What is too large for the hole is so no longer.</summary>
    public static Widget Shrinking() => Scene(3.6f,
        [
            Track.Scale("Toy", (0, 1), (.9f, 1), (1.5f, .42f), (1.9f, .42f), (2.3f, 0), (3.2f, 0), (3.5f, 1)),
            Track.Move("Toy", (0, new(-190, 50, 0)), (1.9f, new(-190, 20, 0)), (2.3f, new(-190, -70, 0)), (3.2f, new(-190, 50, 0))),
            Track.Turn("Ray", (0, 0), (.6f, -10), (.8f, 8), (1.5f, 6), (1.8f, 0)),
            Track.Scale("Glow", (0, 0), (.6f, 0), (.8f, 1), (1.4f, 1), (1.6f, 0)),
        ],
        Icon("Hole", Hole, 210, -190, -80), Icon("Glow", Lights.SoftGlow, 330, -150, 30), Toy("Toy", "Cupboard", 230),
        Icon("Ray", "Hole_ShrinkRay", 230, 180, 10));

    /// <summary>The last seconds run, and then they don't.</summary>
    public static Widget StandingTime() => Scene(4,
        [
            Track.Show("Clock/9", 0, .5f), Track.Show("Clock/8", .5f, 1), Track.Show("Clock/7", 1),
            Track.Show("Clock/Frozen", 1, 3.8f), Track.Scale("Clock", (0, 1), (1, 1), (1.15f, 1.12f), (1.4f, 1)),
            Track.Scale("Watch", (0, 0), (.6f, 0), (1, 1.2f), (1.2f, 1), (3.6f, 1), (3.8f, 0)),
            Track.Turn("Watch", (0, 0), (1.2f, 0), (1.5f, 8), (1.9f, -8), (2.3f, 8), (2.7f, -8), (3.1f, 0)),
        ],
        new Widget(At.Centre(400, 120, 70), "Clock")
        {
            new Drawn(Meters.Counter, At.Fill()), new Widget(At.Fill(-8, -8, -8, -10), "Frozen") { new Drawn(Cells.Name(Tone.Blue), At.Fill()) },
            Time("9"), Time("8"), Time("7"),
        },
        Icon("Watch", "Hole_StopWatch", 230, -180));

    /// <summary>
    /// The digit is also the widget's name, by which StandingTime shows and hides it. "9" reads
    /// 0:09, and the zero in front leaves room for a single digit only.
    /// </summary>
    static Widget Time(string second) => new(At.Fill(60, 0, 0, 4), second) { new Words($"0:0{second}", Kit.Count.At(76), At.Fill()) };

    /// <summary>The hole races through a row of sweets.</summary>
    public static Widget Race() => Scene(2.1f,
        [
            Track.Move("Hole", (0, new(-520, -50, 0)), (.5f, new(-290, -50, 0)), (1.1f, new(-260, -50, 0)), (1.9f, new(560, -50, 0))),
            Track.Move("Turbo", (0, new(-290, 260, 0)), (.6f, new(-290, 90, 0)), (1.05f, new(-270, -20, 0))),
            Track.Scale("Turbo", (0, 1), (.8f, 1), (1.05f, 0)),
            Vanishes("Toy1", 1.28f), Vanishes("Toy2", 1.44f), Vanishes("Toy3", 1.6f),
        ],
        Icon("Hole", Hole, 230), Toy("Toy1", "Candy", 110, -60, -40), Toy("Toy2", "Cupcake", 120, 120, -36), Toy("Toy3", "Donut", 120, 300, -40),
        Icon("Turbo", "Hole_Turbo", 190));

    /// <summary>Five stars, and the hole turns to gold.</summary>
    public static Widget Stars()
    {
        // The gold in the story below waits for the last star. With five, that one starts at 0.3 +
        // 4 * 0.4 = 1.9 and has settled by 2.2, just before the hole changes at 2.4. A sixth would
        // settle at 2.6, so more stars need later times there and a longer scene.
        const int stars = 5;
        List<Track> story =
            [Track.Show("Hole", 0, 2.4f), Track.Show("Golden", 2.4f), Track.Scale("Golden", (0, .9f), (2.4f, .9f), (2.6f, 1.15f), (2.9f, 1))];
        List<Widget> things = [Icon("Hole", Hole, 220, y: -60), Icon("Golden", GoldenHole, 220, y: -60)];
        for (int i = 0; i < stars; i++)
        {
            // side counts from the middle, -2 to 2, and its square bends the row into an arc: the
            // outer stars stand at x = -260 and 260 with y = 44, the middle one at x = 0 with y =
            // 100.
            float side = i - (stars - 1) / 2f, at = .3f + i * .4f, x = side * 130, y = 100 - side * side * 14;
            things.Add(Icon($"Place{i}", "Icon_Star_Empty", 104, x, y));
            things.Add(Icon($"Star{i}", "Icon_Star", 116, x, y + 2));
            // Each star starts 0.4 after the one before and overshoots to 1.3 before it settles.
            // The last key lies at the scene's full length of 4.
            story.Add(Track.Scale($"Star{i}", (0, 0), (at, 0), (at + .15f, 1.3f), (at + .3f, 1), (4, 1)));
        }
        return Scene(4, [.. story], [.. things]);
    }

    /// <summary>Bombs fall in, and the golden hole only grows.</summary>
    public static Widget Fever() => Scene(3,
        [
            Track.Scale("Golden", (0, 1), (.7f, 1), (.85f, 1.18f), (1.1f, 1.1f), (1.7f, 1.1f), (1.85f, 1.3f), (2.1f, 1.2f), (2.7f, 1.2f), (3, 1)),
            Falls("Left", -300, 0), Vanishes("Left", .55f), Falls("Right", 300, 1), Vanishes("Right", 1.55f),
            Track.Turn("Rays", (0, 0), (3, 45)),
        ],
        Icon("Rays", Lights.Sunburst, 420, y: -10), Icon("Golden", GoldenHole, 240, y: -30), Icon("Left", Bombs, 140), Icon("Right", Bombs, 140));

    /// <summary>
    /// Rests at its place, hops up halfway to the middle and drops into the hole. With at = 1 it
    /// leaves at 1.2, is highest at 1.45 and lands at 1.75. Fever lets the right bomb shrink from
    /// 1.55 to 1.8, so it is still falling when it begins to vanish, and the hole swells from 1.7
    /// as it lands.
    /// </summary>
    static Track Falls(string name, float from, float at) => Track.Move(name,
        (0, new(from, 40, 0)), (at + .2f, new(from, 40, 0)), (at + .45f, new(from / 2, 110, 0)), (at + .75f, new(0, -20, 0)));

    /// <summary>The hole would rather not.</summary>
    public static Widget Bomb() => Scene(2.4f,
        [
            Track.Move("Hole", (0, new(-230, -30, 0)), (.6f, new(-110, -30, 0)), (.9f, new(-100, -30, 0)), (1.3f, new(-230, -30, 0))),
            Track.Scale("Ban", (0, 0), (.6f, 0), (.8f, 1.2f), (1, 1), (2.2f, 1), (2.4f, 0)),
            Track.Turn("Bomb", (0, -4), (.3f, 4), (.6f, -4), (.9f, 4), (1.2f, -4), (1.5f, 4), (1.8f, -4), (2.1f, 4), (2.4f, -4)),
        ],
        Icon("Hole", Hole, 230), Icon("Bomb", Bombs, 200, 150), Icon("Ban", "Icon_Ban", 250, 150));

    /// <summary>Everything around it flies apart.</summary>
    public static Widget Blast()
    {
        (string Toy, float X, float Y)[] around = [("ToyDuck", -1, .45f), ("Apple", 1, .5f), ("Mug", -.95f, -.5f), ("Donut", 1, -.45f)];
        // The charge is gone at 1.2 while the flash grows from 1.1 to 1.3, and the toys set off at
        // 1.15, between the two. Change one of these times and the others have to follow.
        List<Track> story =
        [
            Track.Scale("Tnt", (0, 1), (.5f, 1.05f), (.8f, .95f), (1.1f, 1.15f), (1.2f, 0), (3.1f, 0), (3.4f, 1)),
            Track.Scale("Flash", (0, 0), (1.1f, 0), (1.3f, 1.2f), (2.8f, 1), (3, 0)),
        ];
        List<Widget> things = [Icon("Flash", Lights.Sunburst, 420)];
        for (int i = 0; i < around.Length; i++)
        {
            var (toy, x, y) = around[i];
            // x and y in the table are directions, scaled twice: the duck at -1 and 0.45 starts at
            // (-160, 67.5) and is thrown to (-280, 85.5).
            Vector3 near = new(x * 160, y * 150, 0), far = new(x * 280, y * 190, 0);
            things.Add(Toy($"Toy{i}", toy, 180));
            story.Add(Track.Move($"Toy{i}", (0, near), (1.15f, near), (1.4f, far), (3, far), (3.4f, near)));
            // x also gives the turn its sign, so toys on the left and on the right tumble opposite
            // ways. All are back at 0 when the loop starts again.
            story.Add(Track.Turn($"Toy{i}", (0, 0), (1.15f, 0), (1.4f, x * -30), (3, x * -40), (3.4f, 0)));
        }
        return Scene(3.4f, [.. story], [.. things, Icon("Tnt", "Town_Special_TNT", 210)]);
    }

    /// <summary>So many every new player has.</summary>
    public static Widget Gift(string booster, out Label count) => new(At.Fill(), "Gift")
    {
        new Shine(At.Centre(420, 420), isNight: false), new Drawn(booster, At.Centre(260, 260, -70)),
        new Words(out count, Kit.Count.At(110), At.Centre(260, 140, 160, -30)),
    };
}
