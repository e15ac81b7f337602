using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

public sealed class TownTests : BattleTest
{
    /// <summary>Whoever is asked to swallow a toy must find it; every toy stands on a floor of its own, with room for the hole to begin.</summary>
    [Fact]
    public void Towns_are_well_drawn()
    {
        const string bomb = nameof(eSpecialProp.Special_Bomb);
        foreach (var town in Towns.All)
        {
            var level = town.ToLevel();
            var ground = new Ground(level);
            Assert.All(ground.Places, tile => Assert.True(HasWay(tile, Vector3.UnitX) && HasWay(tile, Vector3.UnitZ),
                $"{town.Name}: the hole fits badly between the walls at {tile}"));
            Assert.Empty(level.mission.Select(mission => mission.pId).Except(level.PropIds));
            var letters = town.Groups.Select(one => one.Letter).Concat(town.Moving.Select(one => one.Letter)).ToHashSet();
            var drawn = string.Concat(town.Plan).ToLowerInvariant().Where(sign => char.IsLetter(sign) || letters.Contains(sign)).ToHashSet();
            Assert.True(letters.SetEquals(drawn), $"{town.Name} has letters without toys, or toys without a letter");

            (string Toy, Vector3 Place, float Half)[] toys =
            [
                .. from bundle in level.propBundles from one in bundle.placements select (bundle.pId, one.p, ToyBox.SizeOf(bundle.pId) / 2),
                .. from point in level.points where point.t == eLevelPointType.BOMB select (bomb, point.p, ToyBox.SizeOf(bomb) / 2),
            ];
            Assert.All(toys, toy => Assert.True(ground.Contains(toy.Place), $"{town.Name}: {toy} stands beside the floor"));
            Assert.All(toys, toy => Assert.True(toy.Place.Length() > 1, $"{town.Name}: {toy} stands where the hole begins"));
            for (int i = 0; i < toys.Length; i++)
                foreach (var other in toys.AsSpan(i + 1))
                    Assert.True(Vector3.Distance(toys[i].Place, other.Place) > .8f * (toys[i].Half + other.Half),
                        $"{town.Name}: {toys[i]} stands in {other}");

            const float dropped = 1.2f;
            foreach (var star in toys.Where(toy => toy.Toy == nameof(eSpecialProp.Special_Fever)))
                Assert.All(level.points.Where(point => point.t == eLevelPointType.COMMON), point =>
                    Assert.True(Vector3.Distance(star.Place, point.p) > star.Half + dropped, $"{town.Name}: coins drop onto {star}"));

            foreach (var figure in level.patterns)
            {
                float half = ToyBox.SizeOf(figure.pId) / 2;
                Assert.All(PatternLayout.Of(figure, new(half)), place =>
                {
                    var outwards = half * Vector3.Normalize(place.Position with { Y = 0 });
                    Assert.True(ground.Contains(figure.pos + place.Position + outwards), $"{town.Name}: {figure.pId} walk off the floor");
                });
            }

            bool HasWay(Vector3 tile, Vector3 across) => ground.Contains(tile + Ground.Tile * across) || ground.Contains(tile - Ground.Tile * across);
        }
    }

    [Fact]
    public void A_toy_that_nobody_knows_is_left_out()
    {
        const string bomb = nameof(eSpecialProp.Special_Bomb);
        var level = new Level
        {
            themeId = eLevelTheme.Default,
            propBundles = [new() { pId = "Unicorn", placements = [new(default, default, 0)] }, new() { pId = bomb, placements = [new(default, default, 0)] }],
        };
        level.mapData.AddTile(TileTemplates.Ground(Content.Scenery.TownTheme.Street), default);
        var map = new MapModel();
        new SceneObject("Map") { map }.Place();
        var building = map.Init(level);
        while (!building.IsCompleted) Frame();
        Assert.True(building.IsCompletedSuccessfully);
        Assert.Equal(bomb, Assert.Single(map.Props).Prop.propId);
        Assert.Contains("Unicorn", Assert.Single(Errors).Message);
    }

    /// <summary>Once players know the star, toys alone pay enough of them; what is asked for comes on top.</summary>
    [Fact]
    public void Later_towns_have_enough_stars_for_a_fever()
    {
        foreach (var town in Towns.All.Skip((int)SpecCall.Option(eOption.TUTORIAL_GOLD_CARD) - 1).Where(town => !town.IsBonus))
        {
            int stars = town.ToLevel().propBundles.Where(bundle => bundle.pId == nameof(eSpecialProp.Special_Fever)).Sum(bundle => bundle.placements.Count);
            Assert.True(stars >= SpecCall.Option(eOption.FEVER_MAX), $"{town.Name} has {stars} stars");
        }
    }

    /// <summary>Bombs are strewn anew in each battle, and none may end it before the player has looked around.</summary>
    [Fact]
    public void No_bomb_lies_near_the_start()
    {
        for (int level = 1; level <= Towns.All.Length; level++)
        {
            if (Towns.All[level - 1].Bombs.Most == 0) continue;
            Play(level);
            for (int seed = 1; seed <= 50; seed++)
            {
                int before = Battle.Map.Props.Count;
                Engine.Dice.Seed(seed);
                Battle.SpawnSpecialProp();
                var bombs = Battle.Map.Props.Skip(before).Where(prop => prop.SpecialType == eSpecialProp.Special_Bomb).ToArray();
                Assert.NotEmpty(bombs);
                Assert.All(bombs, bomb => Assert.True(bomb.Transform.Position.Length() > 10, $"{Towns.All[level - 1].Name}, seed {seed}: {bomb.Transform.Position}"));
            }
        }
    }
}
