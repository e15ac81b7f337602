/// <summary>One of the two boosters that a level can begin with.</summary>
/// <param name="Endless">The boost during which it costs nothing.</param>
/// <param name="Unlock">The option that names the stage from which on there is one.</param>
/// <param name="Offer">The shop's row for those who have none left.</param>
public sealed record PreBooster(eItem Item, eTimeBoostType Endless, eOption Unlock, eTutorialType Tutorial, string Offer)
{
    public static readonly PreBooster
        TimeUp = new(eItem.BOOST_TIMEUP, eTimeBoostType.INF_BOOST_TIME, eOption.LOCK_BOOST_TIMEUP, eTutorialType.BOOSTER_TIMEUP, "LOBBY_START_BOOST_TIMEUP"),
        SizeUp = new(eItem.BOOST_SIZEUP, eTimeBoostType.INF_BOOST_SIZE, eOption.LOCK_BOOST_SIZEUP, eTutorialType.BOOSTER_SIZEUP, "LOBBY_START_BOOST_SIZEUP");

    /// <summary>The player has something to choose.</summary>
    public static bool IsAnyUnlocked => !TimeUp.IsLocked || !SizeUp.IsLocked;

    /// <summary>Null for everything else.</summary>
    public static PreBooster? Of(eItem item) => item switch { eItem.BOOST_TIMEUP => TimeUp, eItem.BOOST_SIZEUP => SizeUp, _ => null };

    public int UnlockStage => (int)SpecCall.Option(Unlock);
    public bool IsLocked => Facade.stage < UnlockStage;

    /// <summary>The first stage with it is there to try it out.</summary>
    public bool IsFree => Facade.stage == UnlockStage;

    public uint Amount => ItemSystem.GetAmount(Item);

    public bool IsEndless => TimeContentManager.Inst.HasTimeBoost(Endless);

    /// <summary>The booster comes along by itself. Whoever has yet to learn about it takes it by hand.</summary>
    public bool IsGiven => IsEndless && !IsLocked && (!IsFree || PDManager.Data.Tutorial.HasId(Tutorial));
}
