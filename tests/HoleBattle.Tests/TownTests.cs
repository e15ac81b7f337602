namespace Dunnick.HoleBattle;

public sealed class TownTests
{
    /// <summary>Whoever is asked to swallow a toy must find it, and nothing stands beyond the floor.</summary>
    [Fact]
    public void Everything_wanted_stands_in_the_town()
    {
        foreach (var town in Towns.All)
        {
            var level = town.ToLevel();
            var ground = new Ground(level);
            Assert.Empty(level.mission.Select(mission => mission.pId).Except(level.PropIds));
            Assert.All(level.propBundles.SelectMany(bundle => bundle.placements), toy => Assert.True(
                toy.p.X > ground.Low.X && toy.p.X < ground.High.X && toy.p.Z > ground.Low.Y && toy.p.Z < ground.High.Y, $"{town.Name}: {toy}"));
        }
    }
}
