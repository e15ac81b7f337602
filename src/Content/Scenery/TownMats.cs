using System.Numerics;

namespace Content.Scenery;

/// <summary>What is laid out on the floor of a town: cloths, rugs and beds below its toys, and ponds or the like where it is empty.</summary>
public static class TownMats
{
    const float Hem = .1f, Above = .002f, Check = .5f;

    enum Pattern { Checks, Stripes, Frame }

    static (int Hem, int Cloth, int Second, Pattern Pattern) ClothOf(TownTheme theme) => theme switch
    {
        TownTheme.Street => (0xFFF6E4, 0x9BD8CF, 0xC6ECE4, Pattern.Frame),
        TownTheme.Garden => (0xFFFDF6, 0xFFFAEE, 0x9CCBF5, Pattern.Checks),
        TownTheme.Beach => (0xFFFDF6, 0xFFF8E8, 0x7CCBEE, Pattern.Stripes),
        TownTheme.Castle => (0xF8C84A, 0x7F98EC, 0xA6B8F6, Pattern.Frame),
        TownTheme.Farm => (0xB87F48, 0xF4CE6A, 0xE9BC50, Pattern.Stripes),
        TownTheme.Candy => (0xFFFFFF, 0xFFF6E4, 0xFFE0B4, Pattern.Checks),
        TownTheme.Sports => (0xFFFFFF, 0x6FA8F4, 0x94C0FA, Pattern.Frame),
        _ => (0xFFFFFF, 0xF2938A, 0xF8B8AE, Pattern.Frame),
    };

    /// <summary>A cloth of this size, around its middle.</summary>
    public static MeshData Cloth(TownTheme theme, Vector2 half, bool isRound)
    {
        var (hem, cloth, second, pattern) = ClothOf(theme);
        var model = new FlatModel();
        float corner = isRound ? half.X : .3f;
        var inside = half - new Vector2(Hem);
        Fill(half, hem, 0);
        Fill(inside, cloth, Above);
        if (pattern == Pattern.Frame)
        {
            Fill(half - new Vector2(.24f), second, 2 * Above);
            Fill(half - new Vector2(.34f), cloth, 3 * Above);
            return model.ToMeshData();
        }
        int columns = 2 * (int)(inside.X / Check) + 1, rows = pattern == Pattern.Stripes ? 1 : 2 * (int)(inside.Y / Check) + 1;
        Vector2 cell = new(2 * inside.X / columns, 2 * inside.Y / rows);
        for (int column = 0; column < columns; column++)
            for (int row = 0; row < rows; row++)
                if ((column + row) % 2 == 1 && Clip(-inside + cell * new Vector2(column, row), cell) is var (low, high))
                    model.Fill([low, new(low.X, high.Y), high, new(high.X, low.Y)], second, 2 * Above);
        return model.ToMeshData();

        void Fill(Vector2 to, int rgb, float height) =>
            model.Fill([.. Outline(to, MathF.Max(corner - (half.X - to.X), .05f))], rgb, height);

        // What lies on the cloth of a square or a stripe; nothing where that is round.
        (Vector2 Low, Vector2 High)? Clip(Vector2 low, Vector2 size)
        {
            var high = low + size;
            if (!isRound) return (low, high);
            float far = MathF.Max(MathF.Abs(low.X), MathF.Abs(high.X)), room = inside.X * inside.X - far * far;
            if (room <= 0) return null;
            float reach = MathF.Sqrt(room);
            (low.Y, high.Y) = (MathF.Max(low.Y, -reach), MathF.Min(high.Y, reach));
            return low.Y < high.Y ? (low, high) : null;
        }
    }

    /// <summary>Lies where a town would be empty: a pond, a frozen puddle, a picture in chalk.</summary>
    public static MeshData Ornament(TownTheme theme, float radius)
    {
        var model = new FlatModel();
        var (rim, full, mark) = theme switch
        {
            TownTheme.Street => (0xF4EEFF, 0xD3C2F2, 0xFFE08A),
            TownTheme.Garden or TownTheme.Farm => (0xF3E2B4, 0x84D0F4, 0x62BC62),
            TownTheme.Beach => (0xF6D79A, 0xFFF1CC, 0xFF9E7A),
            TownTheme.Castle => (0xF8C84A, 0xF6E6C2, 0xE2706A),
            TownTheme.Candy => (0xFFFFFF, 0xFFF1D6, 0xFF9DBD),
            TownTheme.Sports => (0xFFFFFF, 0x7CD4BE, 0xFFFFFF),
            _ => (0xFFFFFF, 0xB4DCF8, 0xE4F4FF),
        };
        bool isWater = theme is TownTheme.Garden or TownTheme.Farm or TownTheme.Winter;
        float wave = isWater ? .12f : 0;
        model.Fill([.. Around(radius, wave)], rim);
        model.Fill([.. Around(radius - .16f, wave)], full, Above);
        if (isWater)
        {
            foreach (var (x, y, size) in ((float, float, float)[])[(-.42f, .26f, .2f), (-.1f, .46f, .14f), (.4f, -.3f, .23f)])
                Mark([.. Around(size * radius, 0)], mark, new Vector2(x, y) * radius, 2);
            if (theme != TownTheme.Winter) Mark(Star(.17f), 0xFF9CC0, new Vector2(.4f, -.3f) * radius, 3);
        }
        else Mark(Star(.66f), mark, default, 2);
        return model.ToMeshData();

        void Mark(Vector2[] outline, int rgb, Vector2 at, int layer) =>
            model.Fill([at, .. outline.Append(outline[0]).Select(place => at + place)], rgb, layer * Above);

        Vector2[] Star(float size) => [.. Enumerable.Range(0, 10).Select(i => Turned(i * MathF.PI / 5, radius * size * (i % 2 == 0 ? 1 : .52f)))];
    }

    static Vector2 Turned(float way, float far) => far * new Vector2(MathF.Sin(way), MathF.Cos(way));

    static IEnumerable<Vector2> Around(float radius, float wave)
    {
        const int steps = 28;
        for (int i = 0; i < steps; i++)
        {
            float way = i * MathF.Tau / steps;
            yield return Turned(way, radius * (1 + wave * MathF.Sin(2 * way + 1) + wave / 2 * MathF.Sin(3 * way)));
        }
    }

    static IEnumerable<Vector2> Outline(Vector2 half, float corner)
    {
        const int steps = 8;
        for (int side = 0; side < 4; side++)
            for (int i = 0; i <= steps; i++)
            {
                float right = side < 2 ? 1 : -1, far = side is 0 or 3 ? 1 : -1;
                yield return new Vector2(right * (half.X - corner), far * (half.Y - corner)) + Turned(MathF.PI / 2 * (side + (float)i / steps), corner);
            }
    }
}
