using System.Numerics;
using Content.Modelling;
using Content.Scenery;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>Lays cloths below groups of toys and ornaments where a town is empty. All lie flat: nothing stands in the hole's way.</summary>
static class LaidOut
{
    /// <summary>Toys with at most so much floor between them are a group, and a cloth is so much larger.</summary>
    const float Gap = .6f, Margin = .25f;

    const int FewestToys = 4;
    const float Widest = 5.5f, Apart = 9, Height = .003f;
    static readonly float[] ornaments = [1.7f, 1.2f];

    /// <summary>From above: the middle, and half of each side.</summary>
    readonly record struct Place(Vector2 Middle, Vector2 Half, bool IsRound = false)
    {
        public bool IsTooWide => MathF.Max(Half.X, Half.Y) > Widest;

        public bool Meets(Place other, float room) =>
            MathF.Abs(Middle.X - other.Middle.X) < Half.X + other.Half.X + room && MathF.Abs(Middle.Y - other.Middle.Y) < Half.Y + other.Half.Y + room;
    }

    public static SceneObject Build(Ground ground, IEnumerable<Vector3> ways, IReadOnlyList<PropBehaviour> toys)
    {
        List<Place> taken = [.. ways.Select(way => new Place(new(way.X, way.Z), new(TownWays.Edge))),
            .. ground.Beyond.Select(edge => new Place(new(edge.X, edge.Z), new(Ground.Tile / 2)))];
        List<(MeshData, Matrix4x4)> laid = [];
        foreach (var cloth in Groups(toys).SelectMany(Parted).Select(Below).OrderByDescending(cloth => cloth.Half.X * cloth.Half.Y))
        {
            if (cloth.IsTooWide || taken.Any(other => other.Meets(cloth, 0))) continue;
            taken.Add(cloth);
            Lay(TownMats.Cloth(ground.Theme, cloth.Half, cloth.IsRound), cloth);
        }
        taken.AddRange(toys.Select(toy => new Place(Flat(toy), new(toy.MaxBoundsSizeXZ / 2))));
        taken.Add(new(default, new(2))); // the hole begins here
        foreach (float radius in ornaments)
        {
            var picture = TownMats.Ornament(ground.Theme, radius);
            foreach (var tile in ground.Places)
            {
                var place = new Place(new(tile.X, tile.Z), new(radius));
                if (taken.Any(other => other.Meets(place, .2f))) continue;
                taken.Add(place with { Half = new(Apart - radius) }); // no second one nearby
                Lay(picture, place);
            }
        }
        var all = new SceneObject("LaidOut");
        MeshCombiner.CombineMeshes(all, "Cloth", new() { Tint = Colour.Rgb(TileTemplates.Light), CanOpen = true }, laid);
        return all;

        void Lay(MeshData shape, Place on) => laid.Add((shape, Matrix4x4.CreateTranslation(on.Middle.X, Height, on.Middle.Y)));
    }

    static Vector2 Flat(PropBehaviour toy) => new(toy.Middle.X, toy.Middle.Z);

    /// <summary>Toys that stand near each other, directly or by way of others.</summary>
    static IEnumerable<List<PropBehaviour>> Groups(IEnumerable<PropBehaviour> toys)
    {
        List<PropBehaviour> open = [.. toys.Where(toy => toy.SpecialType == eSpecialProp.NONE)];
        while (open.Count > 0)
        {
            List<PropBehaviour> group = [open[^1]];
            open.RemoveAt(open.Count - 1);
            for (int i = 0; i < group.Count; i++)
            {
                var one = group[i];
                group.AddRange(open.Where(IsNear));
                open.RemoveAll(IsNear);

                bool IsNear(PropBehaviour other) =>
                    Vector2.Distance(Flat(one), Flat(other)) < (one.MaxBoundsSizeXZ + other.MaxBoundsSizeXZ) / 2 + Gap;
            }
            if (group.Count >= FewestToys) yield return group;
        }
    }

    /// <summary>What is too wide for one cloth lies on several, each toy among its like. Where kinds are mixed there is none.</summary>
    static IEnumerable<List<PropBehaviour>> Parted(List<PropBehaviour> group) => !Below(group).IsTooWide ? [group]
        : group.GroupBy(toy => toy.Prop.propId).SelectMany(Groups)
            .Where(alike => group.Except(alike).All(other => !Below(alike).Meets(new(Flat(other), default), -2 * Margin)));

    static Place Below(List<PropBehaviour> group)
    {
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var toy in group)
        {
            var half = new Vector2(toy.MaxBoundsSizeXZ / 2 + Margin);
            (low, high) = (Vector2.Min(low, Flat(toy) - half), Vector2.Max(high, Flat(toy) + half));
        }
        Vector2 middle = (low + high) / 2, size = (high - low) / 2;
        float far = group.Max(toy => Vector2.Distance(Flat(toy), middle) + toy.MaxBoundsSizeXZ / 2 + Margin), wide = MathF.Max(size.X, size.Y);
        return far < 1.1f * wide && MathF.Min(size.X, size.Y) > .85f * wide ? new(middle, new(far), IsRound: true) : new(middle, size);
    }
}
