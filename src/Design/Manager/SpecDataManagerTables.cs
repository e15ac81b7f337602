/*
 * Forwards each property to the table of the same name in the manager's Tables, so callers can
 * write SpecDataManager.Inst.ServerItem without the manager declaring it. Nothing is kept here:
 * the table is looked up afresh on every read. Once Load has put another document in place, the
 * next read gives the new table, while a table that a caller has held on to still belongs to the
 * old document. Before the first good document the tables are empty ones.
 */
using Brasswick.SpecData.Velmo;

/// <summary>The tables as properties of whatever holds them.</summary>
public static class SpecDataManagerTables
{
    /// <summary>
    /// Bound to the interface, so whatever supplies Tables has these properties too; the first type
    /// argument is the type of the table's key.
    /// </summary>
    extension(ISpecDataManager manager)
    {
        public ISpecData<int, FakeRank> FakeRank => manager.Tables.FakeRank;
        public ISpecData<int, StageInfo> StageInfo => manager.Tables.StageInfo;
        public ISpecData<int, StageInfo_A> StageInfo_A => manager.Tables.StageInfo_A;
        public ISpecData<int, StageInfo_B> StageInfo_B => manager.Tables.StageInfo_B;
        public ISpecData<int, StageInfo_C> StageInfo_C => manager.Tables.StageInfo_C;
        // Rows of the loaded document, whereas GetOption reads the set that InitSpecData last put
        // in force; between Load and InitSpecData the two can differ.
        public ISpecData<string, TOption> TOption => manager.Tables.TOption;
        public ISpecData<int, ServerItem> ServerItem => manager.Tables.ServerItem;
        // GetByBundleId yields the rows of one box, which DataUtility.Open pays out in the box's
        // place.
        public ISpecData<int, ItemBundle> ItemBundle => manager.Tables.ItemBundle;
        public ISpecData<int, StageDefault> StageDefault => manager.Tables.StageDefault;
        public ISpecData<int, TStageTheme> TStageTheme => manager.Tables.TStageTheme;
        public ISpecData<string, ServerShop> ServerShop => manager.Tables.ServerShop;
        public ISpecData<string, ServerShopConsume> ServerShopConsume => manager.Tables.ServerShopConsume;
        public ISpecData<string, ServerShopReward> ServerShopReward => manager.Tables.ServerShopReward;
        public ISpecData<string, ServerPriceTemplate> ServerPriceTemplate => manager.Tables.ServerPriceTemplate;
        public ISpecData<int, TShopInfo> TShopInfo => manager.Tables.TShopInfo;
        public ISpecData<int, TVideoBonusAD> TVideoBonusAD => manager.Tables.TVideoBonusAD;
        public ISpecData<int, LevelBox> LevelBox => manager.Tables.LevelBox;
        public ISpecData<int, EventSeason> EventSeason => manager.Tables.EventSeason;
        public ISpecData<int, EventSchedule> EventSchedule => manager.Tables.EventSchedule;
        public ISpecData<string, EventMilestoneReward> EventMilestoneReward => manager.Tables.EventMilestoneReward;
        public ISpecData<int, EventZazuzOzudPersona> EventZazuzOzudPersona => manager.Tables.EventZazuzOzudPersona;
        public ISpecData<int, EventZazuzOzudPersonaMatching> EventZazuzOzudPersonaMatching => manager.Tables.EventZazuzOzudPersonaMatching;
        public ISpecData<int, EventRaceReward> EventRaceReward => manager.Tables.EventRaceReward;
        public ISpecData<int, EventCompetitionStep> EventCompetitionStep => manager.Tables.EventCompetitionStep;
        public ISpecData<string, AttendanceReward> AttendanceReward => manager.Tables.AttendanceReward;
        public ISpecData<int, TWinningStreak> TWinningStreak => manager.Tables.TWinningStreak;
        public ISpecData<int, THoleLevel> THoleLevel => manager.Tables.THoleLevel;
        public ISpecData<int, TProfile> TProfile => manager.Tables.TProfile;
        public ISpecData<int, TDynamicBalance> TDynamicBalance => manager.Tables.TDynamicBalance;
    }
}
