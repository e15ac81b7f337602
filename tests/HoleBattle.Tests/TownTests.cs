using System.Numerics;

namespace Dunnick.HoleBattle;

public sealed class TownTests
{
    /// <summary>Whoever is asked to swallow a toy must find it; every toy stands on a floor of its own, with room for the hole to begin.</summary>
    [Fact]
    public void Towns_are_well_drawn()
    {
        foreach (var town in Towns.All)
        {
            var level = town.ToLevel();
            var ground = new Ground(level);
            Assert.Empty(level.mission.Select(mission => mission.pId).Except(level.PropIds));
            var letters = town.Groups.Select(one => one.Letter).Concat(town.Moving.Select(one => one.Letter)).ToHashSet();
            var drawn = string.Concat(town.Plan).ToLowerInvariant().Where(sign => char.IsLetter(sign) || letters.Contains(sign)).ToHashSet();
            Assert.True(letters.SetEquals(drawn), $"{town.Name} has letters without toys, or toys without a letter");

            (string Toy, Vector3 Place, float Half)[] toys =
                [.. from bundle in level.propBundles from one in bundle.placements select (bundle.pId, one.p, ToyBox.SizeOf(bundle.pId) / 2)];
            Assert.All(toys, toy => Assert.True(ground.Contains(toy.Place), $"{town.Name}: {toy} stands beside the floor"));
            Assert.All(toys, toy => Assert.True(toy.Place.Length() > 1, $"{town.Name}: {toy} stands where the hole begins"));
            for (int i = 0; i < toys.Length; i++)
                foreach (var other in toys.AsSpan(i + 1))
                    Assert.True(Vector3.Distance(toys[i].Place, other.Place) > .8f * (toys[i].Half + other.Half),
                        $"{town.Name}: {toys[i]} stands in {other}");
        }
    }
}
