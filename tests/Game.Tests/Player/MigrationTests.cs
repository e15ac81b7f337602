using Engine;

namespace Game.Tests.Player;

/// <summary>Players of the edition before this one go on where they were.</summary>
public sealed class MigrationTests : PlayerTest
{
    string Old => Path.Combine(AppPaths.Data, "migration.txt");

    [Fact]
    public void A_file_that_makes_no_sense_is_set_aside()
    {
        File.WriteAllText(Old, "31|500|2|0|3|3|3|3");
        Enter();
        Assert.True(File.Exists(Old + ".bad")); // a field is missing
        Settle();
        Assert.Equal(0, Data.Stage.ClearedStage);
    }

    [Fact]
    public void An_older_save_is_taken_over_within_the_limits()
    {
        File.WriteAllText(Old, "31|2000000| 2 |0|3|3|3|300|Ann|e");
        Connect();
        Assert.True(PDManager.Inst.SetPlayerData());
        Assert.Equal((30, 31), (Data.Stage.ClearedStage, Facade.stage));
        Assert.False(File.Exists(Old));

        // Killed at once: everything has been written down.

        Kill();
        Enter();
        AssertAgreement();
        Await(Data.Stage.SyncServerStage());
        Assert.Equal(30, Data.Stage.ClearedStage);
        Assert.Equal(
            [ImportLimits.Gold, 2, 3, 3, 3, ImportLimits.Booster],
            new[] { eItem.GOLD, eItem.BOOST_SIZEUP, eItem.ITEM_SPEEDUP, eItem.ITEM_NAVIGATION, eItem.ITEM_SMALLIZE, eItem.ITEM_STOPWATCH }.Select(ItemSystem.GetAmount));
    }

    [Fact]
    public void Whoever_is_let_in_at_a_later_stage_has_won_those_before()
    {
        Migration.BeginAt(24);
        Enter();
        Settle();
        Await(Data.Stage.SyncServerStage());
        Assert.Equal(23, Data.Stage.ClearedStage);
        AssertAgreement();
    }
}
