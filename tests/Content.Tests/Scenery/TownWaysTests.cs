using System.Numerics;
using Content.Scenery;

namespace Content.Tests.Scenery;

public class TownWaysTests
{
    /// <summary>Seen from above, a piece fills each side and corner of its tile just where the way goes on, and nothing of it lies face down.</summary>
    [Fact]
    public void A_way_leaves_its_tile_just_where_it_goes_on()
    {
        const float nearly = .97f;
        Vector2[] around = [new(0, 1), new(1, 1), new(1, 0), new(1, -1), new(0, -1), new(-1, -1), new(-1, 0), new(-1, 1)];
        foreach (var shape in TownWays.Shapes)
        {
            var piece = TownWays.Piece(TownTheme.Street, shape);
            var triangles = piece.Triangles.Select(corner => new Vector2(piece.Positions[corner].X, piece.Positions[corner].Z)).Chunk(3).ToArray();
            Assert.All(triangles, one => Assert.True(Turn(one[0], one[1], one[2]) > -1e-6f, $"a triangle of {shape} lies face down"));
            for (int i = 0; i < 8; i++)
                Assert.Equal((shape, i, shape[i] == '#'), (shape, i, triangles.Any(one => Contains(one, around[i] * nearly))));
        }

        static bool Contains(Vector2[] triangle, Vector2 point) =>
            Enumerable.Range(0, 3).All(i => Turn(triangle[i], triangle[(i + 1) % 3], point) >= 0);

        // Above 0 when the three run clockwise.
        static float Turn(Vector2 a, Vector2 b, Vector2 c) => (b.Y - a.Y) * (c.X - a.X) - (b.X - a.X) * (c.Y - a.Y);
    }
}
