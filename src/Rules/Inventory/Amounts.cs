namespace Design.Rules;

/// <summary>Amounts that game and server must reckon alike.</summary>
public static class Amounts
{
    /// <summary>Gold for a clear.</summary>
    public static uint ClearGold(DesignTables tables, uint extra = 0) => (uint)tables.Whole(eOption.STAGE_CLEAR_GOLD_REWARD) + extra;

    /// <summary>Gold that a continue costs.</summary>
    public static uint ContinuePrice(DesignTables tables) => (uint)tables.Whole(eOption.LEVEL_FAIL_COST);

    /// <summary>The player's part of the competition's prize, which all who are left share.</summary>
    public static uint CompetitionShare(int prize, uint opponentsLeft) => (uint)Math.Max(1, prize / (opponentsLeft + 1));

    /// <summary>Levels of a race; tiers count from 1.</summary>
    public static int RaceLevels(int tier) => tier switch { 1 => 5, 2 => 7, _ => 10 };
}
