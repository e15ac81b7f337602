using Engine;
using Zanth.Module;

/// <summary>Values made of a base and modifiers.</summary>
public class StatTests : EngineTest
{
    enum Trait { Strength, Speed }

    [Fact]
    public void Modifiers_act_in_their_order()
    {
        var stat = new Stat<Trait>(Trait.Strength, 100);
        Assert.Equal(100, stat.Value);
        foreach (var (type, value) in new[]
        {
            (ModifierType.Subtract, 5f), (ModifierType.Reduce, .25f), (ModifierType.Multiply, .5f), (ModifierType.Percent, .2f), (ModifierType.Percent, .3f),
            (new ModifierType(1, "plus"), 10f), (new ModifierType(9, "unknown"), 99f),
        })
            stat.Add(new(type, value));
        Assert.Equal(180.625f, stat.Value);
        stat.Add(new(ModifierType.Reduce, 2));
        Assert.Equal(-5, stat.Value);
    }

    [Fact]
    public void A_childs_base_holds_its_parent_and_post_modifiers_reach_it()
    {
        var parent = new Stat<Trait>(Trait.Speed, 100);
        var child = new Stat<Trait>(parent, 5);
        var changes = 0;
        child.OnChangeValue += _ => changes++;
        parent.Add(new(ModifierType.Add, 10));
        parent.Add(new Modifier(ModifierType.Multiply, 1).SetPost(true).SetGroupID("rage"));
        Assert.Equal((220, 115, 230), (parent.Value, child.BaseValue, child.Value));
        parent.BaseValue = 90;
        Assert.Equal((210, 2), (child.Value, changes));
        parent.RemoveByID("rage");
        parent.RemoveByID("rage");
        Assert.Equal((105, 3), (child.Value, changes));
        Assert.Equal(Trait.Speed, child.Key);
    }

    [Fact]
    public void Sets_tell_of_changes_and_report_what_they_lack()
    {
        using var hero = new CharacterStats<Trait>("hero");
        Assert.True(hero.AddStat(Trait.Strength, 3));
        Assert.False(hero.AddStat(Trait.Strength, 4));
        using var copy = new CharacterStats<Trait>("copy", hero);
        using var other = new CharacterStats<string>();
        List<string> story = [];
        copy.OnChangeStat += (set, stat) => story.Add($"{set.Name} {stat.Name} {stat.Value}");
        var boost = new Modifier(ModifierType.Add, 2) { Source = this };
        Assert.True(hero.AddModifier(Trait.Strength, boost));
        Assert.False(hero.AddModifier(Trait.Speed, boost));
        hero.RemoveModifierBySource(this);
        Assert.Null(hero[Trait.Speed]);
        Assert.Equal(["copy Strength 5", "copy Strength 3"], story);
        Assert.Equal([LogLevel.Warning, LogLevel.Warning, LogLevel.Error], Errors.Select(entry => entry.Level));
        Assert.Equal([hero, copy], CharacterStatsManager.GetCharacterStatsAll<Trait>());
        Assert.Equal(3, CharacterStatsManager.All.Count);
    }
}
