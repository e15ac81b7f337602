using System.Numerics;
using Content.Modelling;

namespace Content.Pictures;

/// <summary>
/// The answer of a toy's surface to the light: soft where it turns away, deeper in colour rather than grey in the shade, one clear
/// glint from a large window. The stage's shader follows the same terms.
/// </summary>
sealed class Surface(Lighting light)
{
    static readonly Vector3 window = Vector3.Normalize(new(-.42f, .80f, .42f));
    static readonly Vector3 windowSide = Vector3.Normalize(Vector3.Cross(window, Vector3.UnitY));
    static readonly Vector3 windowUp = Vector3.Cross(windowSide, window);

    static float Gloss(Finish finish) => finish switch
    {
        Finish.Matte => .10f,
        Finish.Satin => .45f,
        Finish.Gloss => .92f,
        Finish.Metal => .80f,
        _ => .3f,
    };

    /// <param name="colour">The paint in linear light.</param>
    /// <param name="open">Light from all around that gets here, 0 to 1.</param>
    /// <param name="sunlit">Sunlight that gets here, 0 to 1.</param>
    /// <returns>A screen colour, 0 to 1.</returns>
    public Vector3 Shade(Vector3 colour, Finish finish, Vector3 place, Vector3 normal, Vector3 toEye, float open, float sunlit)
    {
        float gloss = Gloss(finish), lit = Closeness.Smooth(-.12f, 1, Vector3.Dot(normal, light.SunWay)) * sunlit;
        var around = Vector3.Lerp(light.GroundColour, light.SkyColour, normal.Y * .5f + .5f);
        var deep = colour * Vector3.Lerp(colour, Vector3.One, .6f);
        var body = deep * around * open + colour * light.SunColour * (lit * float.Lerp(1, open, .45f));

        var toLamp = light.LampPlace - place;
        float far = toLamp.Length(), near = MathF.Max(1 - far / light.LampReach, 0);
        if (near > 0)
            body += colour * light.LampColour * (near * near * (.55f + .45f * Vector3.Dot(normal, toLamp / far))
                * float.Lerp(.5f, 1, open));

        float grazing = 1 - MathF.Max(Vector3.Dot(normal, toEye), 0);
        grazing *= grazing * grazing * grazing;
        var bounce = Vector3.Reflect(-toEye, normal);
        var mirror = Room(bounce, gloss) * float.Lerp(.35f, 1, open);
        var shine = mirror * ((.035f + .20f * grazing) * gloss * float.Lerp(.55f, 1, lit));
        var seen = finish switch
        {
            Finish.Glow => colour * 1.08f + shine,
            Finish.Metal => Metal(colour, bounce.Y, around, open, lit) + colour * mirror * .16f,
            _ => body + shine,
        };
        return new(Screen(seen.X), Screen(seen.Y), Screen(seen.Z));
    }

    /// <summary>Metal shows a dark floor and a bright sky.</summary>
    Vector3 Metal(Vector3 colour, float up, Vector3 around, float open, float lit) =>
        Vector3.Lerp(colour * colour * .75f + colour * .14f, colour * 1.12f + new Vector3(.05f), Closeness.Smooth(-.30f, .42f, up))
            * (around * (.75f * open) + light.SunColour * (lit * .55f));

    /// <summary>The room the toys stand in: floor, walls, bright ceiling and one large soft window.</summary>
    Vector3 Room(Vector3 way, float gloss)
    {
        var walls = Vector3.Lerp(light.GroundColour * .5f, light.SkyColour * .85f, Closeness.Smooth(-.5f, .7f, way.Y));
        float towards = Vector3.Dot(way, window);
        if (towards <= 0) return walls;
        var pane = new Vector2(Vector3.Dot(way, windowSide) / .19f, Vector3.Dot(way, windowUp) / .14f) / MathF.Max(towards, .001f);
        float edge = float.Lerp(2, .22f, gloss), light1 = 1 - Closeness.Smooth(1 - edge, 1 + edge, pane.Length());
        return walls + light.SunColour * (light1 * float.Lerp(.6f, 18, gloss * gloss));
    }

    /// <summary>A soft shoulder keeps highlights from burning out; then linear light becomes a screen colour.</summary>
    static float Screen(float x)
    {
        if (x > .62f) x = .62f + .38f * (1 - MathF.Exp((.62f - x) / .38f));
        return MathF.Pow(MathF.Max(x, 0), 1 / 2.2f);
    }
}
