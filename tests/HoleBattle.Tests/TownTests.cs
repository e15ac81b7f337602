namespace Dunnick.HoleBattle;

public sealed class TownTests
{
    /// <summary>Whoever is asked to swallow a toy must find it, and nothing stands beyond the floor.</summary>
    [Fact]
    public void Everything_wanted_stands_in_the_town()
    {
        foreach (var town in Towns.All)
        {
            Assert.Empty(town.Goals.Except(town.Spots.Select(spot => spot.Toy)));
            Assert.All(town.Spots, spot => Assert.True(
                spot.Place.X > town.Low.X && spot.Place.X < town.High.X && spot.Place.Z > town.Low.Y && spot.Place.Z < town.High.Y, $"{town.Name}: {spot}"));
        }
    }
}
