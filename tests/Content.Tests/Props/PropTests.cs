using System.Diagnostics;
using System.Numerics;
using Content.Modelling;
using Content.Pictures;
using Content.Props;

namespace Content.Tests.Props;

public sealed class PropTests
{
    [Theory]
    [InlineData(84, "P1_Apple_Red_M")]
    [InlineData(204, "P1_Oiive_Black_S")]
    [InlineData(41, "P1_Alphabet_L_Yellow_S")]
    [InlineData(571, "P6_Gamepad_Black_M")]
    [InlineData(90003, "Booster_Rocket_AD")]
    public void Keys_never_change(int number, string name)
    {
        Assert.Equal(name, PropCatalogue.Get(number).Name);
        Assert.Equal(number, PropCatalogue.Get(name).Number);
    }

    [Fact]
    public void A_key_that_is_taken_is_told_with_both_props()
    {
        PropKind apple = PropCatalogue.Get(84), gamepad = PropCatalogue.Get(571);
        Assert.Empty(PropCatalogue.Clashes(PropCatalogue.All));
        Assert.Equal(["The number 84 is taken: P1_Apple_Red_M and P6_Gamepad_Black_M have it."], PropCatalogue.Clashes([apple, gamepad with { Number = 84 }]));
        Assert.Equal(["There are 2 props with the name P1_Apple_Red_M."], PropCatalogue.Clashes([apple, gamepad with { Name = apple.Name }]));
    }

    [Fact]
    public void Every_shape_is_closed_centred_and_of_its_size_with_a_fitting_body()
    {
        string[] faults = [.. PropCatalogue.All.DistinctBy(kind => (kind.Name[..2], kind.Object)).AsParallel().SelectMany(kind =>
            FaultsOf(kind, PropModel.Of(kind)).Select(fault => $"{kind.Name}: {fault}"))];
        Assert.True(faults.Length == 0, string.Join('\n', faults.Order()));
    }

    static IEnumerable<string> FaultsOf(PropKind kind, PropModel model)
    {
        ToyMesh mesh = model.Mesh, plain = model.Plain;
        Vector3 sides = mesh.High - mesh.Low, middle = (mesh.High + mesh.Low) / 2;
        float longest = MathF.Max(sides.X, MathF.Max(sides.Y, sides.Z));
        if (longest > kind.Size.Longest() * 1.01f) yield return $"is {longest} long";
        if (new Appearance(mesh, mesh.Reach).Area is var seen && (seen < .6f || seen > 2.8f)) yield return $"covers {seen} square units";
        if (middle.Length() > .01f) yield return $"lies off centre by {middle}";
        if (mesh.Normals.Any(n => MathF.Abs(n.Length() - 1) > .01f)) yield return "has bad normals";
        if (!IsClosed(mesh)) yield return "has a gap in its surface";
        if (!IsClosed(plain)) yield return "has a gap in its plain surface";
        if (new Appearance(plain, mesh.Reach).Overlap(new(mesh, mesh.Reach)) < .9f) yield return "falls to pieces in the plain mesh";
        var tiny = plain.Coarser!;
        if (new Appearance(tiny, mesh.Reach).Overlap(new(plain, mesh.Reach)) < .95f) yield return "falls to pieces in the tiny mesh";
        float shade = new Appearance(tiny with { Triangles = tiny.ShadowTriangles }, mesh.Reach).Area / new Appearance(plain, mesh.Reach).Area;
        if (shade is < .95f or > 1.05f) yield return $"throws a shadow of {shade:P1} of its size";
        if (SignedVolume(mesh) < 0) yield return "is inside out";
        if (mesh.Positions.Length > 12000) yield return $"has {mesh.Positions.Length} corners, too many for a hundred in a heap";
        if (plain.Triangles.Length / 3 is > 4500 and var many) yield return $"has {many} triangles in the plain mesh, too many for two hundred without a graphics card";

        bool hasSisters = PropCatalogue.All.Any(other => other.Object == kind.Object && other.Colour != kind.Colour);
        if (hasSisters && OwnColour(kind, plain) is < .45f and var own) yield return $"shows its own colour on {own:P0} only";

        var body = model.Body;
        if (body.Kind != kind.Collider) yield return $"has a {body.Kind}";
        var share = body.Size / sides;
        if (share.X is < .75f or > 1.1f || share.Y is < .75f or > 1.1f || share.Z is < .75f or > 1.1f)
            yield return $"has a body of {share} of its size ({sides})";
        if (body.Kind != ColliderKind.Hull) yield break;
        if (body.Points.Length is < 6 or > 24) yield return $"has a hull of {body.Points.Length} points";
        Vector3 low = body.Points.Aggregate(Vector3.Min), high = body.Points.Aggregate(Vector3.Max);
        if ((high - low - body.Size).Length() > .01f) yield return "has a hull that does not fill its size";
    }

    /// <summary>The share of the open surface that has the prop's colour or a tint of it.</summary>
    static float OwnColour(PropKind kind, ToyMesh mesh)
    {
        static Vector3 Parts(int rgb) => new(rgb >> 16 & 255, rgb >> 8 & 255, rgb & 255);
        Vector3[] tints = [Parts(kind.Colour), Parts(kind.Colour.Lighter), Parts(kind.Colour.Darker)];
        float all = 0, own = 0;
        foreach (int[] corners in mesh.Triangles.Select(corner => (int)corner).Chunk(3))
        {
            Vector3 a = mesh.Positions[corners[0]], b = mesh.Positions[corners[1]], c = mesh.Positions[corners[2]];
            float area = Vector3.Cross(b - a, c - a).Length() * MathF.Max(mesh.Openness[corners[0]] - .25f, 0);
            all += area;
            if (tints.Any(tint => Vector3.Distance(tint, Parts(mesh.Paints[corners[0]].Rgb)) < 60)) own += area;
        }
        return own / all;
    }

    /// <summary>Every edge is walked as often one way as the other. Corners doubled for their colour count as one.</summary>
    static bool IsClosed(ToyMesh mesh)
    {
        var balance = new Dictionary<(Vector3, Vector3), int>();
        for (int i = 0; i < mesh.Triangles.Length; i += 3)
            for (int k = 0; k < 3; k++)
            {
                Vector3 a = mesh.Positions[mesh.Triangles[i + k]], b = mesh.Positions[mesh.Triangles[i + (k + 1) % 3]];
                bool forth = (a.X, a.Y, a.Z).CompareTo((b.X, b.Y, b.Z)) < 0;
                var edge = forth ? (a, b) : (b, a);
                balance[edge] = balance.GetValueOrDefault(edge) + (forth ? 1 : -1);
            }
        return balance.All(edge => edge.Value == 0 || edge.Key.Item1 == edge.Key.Item2);
    }

    static float SignedVolume(ToyMesh mesh)
    {
        float six = 0;
        for (int i = 0; i < mesh.Triangles.Length; i += 3)
            six += Vector3.Dot(mesh.Positions[mesh.Triangles[i]],
                Vector3.Cross(mesh.Positions[mesh.Triangles[i + 1]], mesh.Positions[mesh.Triangles[i + 2]]));
        return six;
    }

    [Fact]
    public async Task Props_come_back_from_disk_much_faster_and_unchanged_and_damage_is_healed()
    {
        int[] numbers = [84, 85, 86, 98, 116, 128, 213, 241];
        string folder = Directory.CreateTempSubdirectory("props").FullName;
        try
        {
            async Task<(PropModel[] Models, double Time)> Fetch()
            {
                var watch = Stopwatch.StartNew();
                var models = await new PropWorkshop(folder).Get(numbers);
                return (models, watch.Elapsed.TotalSeconds);
            }
            var made = await Fetch();
            var read = await Fetch();
            for (int i = 0; i < 4; i++)                        // the best of a few: other programs may hold the processors
                if (await Fetch() is var again && again.Time < read.Time) read = again;
            Assert.True(read.Time < made.Time / 4, $"made in {made.Time} s, read in {read.Time} s");
            for (int i = 0; i < numbers.Length; i++)
            {
                var (before, after) = (made.Models[i], read.Models[i]);
                Assert.Equal(before.Mesh.Triangles, after.Mesh.Triangles);
                Assert.Equal(before.Mesh.Paints, after.Mesh.Paints);
                Assert.Equivalent(before.Body, after.Body);
                Assert.True(before.Mesh.Positions.Zip(after.Mesh.Positions, Vector3.Distance).Max() < .002f);
            }

            string[] files = Directory.GetFiles(folder, "*", SearchOption.AllDirectories);
            Assert.Equal(numbers.Length, files.Length);
            File.WriteAllBytes(files[0], File.ReadAllBytes(files[0])[..1000]);
            File.WriteAllBytes(files[1], [.. Enumerable.Repeat((byte)255, 5000)]);
            var healed = await Fetch();
            Assert.Equal(made.Models.Select(m => m.Mesh.Triangles.Length), healed.Models.Select(m => m.Mesh.Triangles.Length));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
