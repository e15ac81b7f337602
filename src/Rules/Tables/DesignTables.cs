using System.Text.Json;
using Brasswick.SpecData.Velmo;

/// <summary>The 29 design tables of one document, linked and ready; nothing in them changes any more.</summary>
public sealed class DesignTables
{
    readonly Dictionary<string, double> options;

    DesignTables(TableReader reader)
    {
        FakeRank = reader.Read<int, FakeRank>(row => row.id);
        StageInfo = reader.Read<int, StageInfo>(row => row.id);
        StageInfo_A = reader.Read<int, StageInfo_A>(row => row.id);
        StageInfo_B = reader.Read<int, StageInfo_B>(row => row.id);
        StageInfo_C = reader.Read<int, StageInfo_C>(row => row.id);
        TOption = reader.Read<string, TOption>(row => row.key);
        ServerItem = reader.Read<int, ServerItem>(row => row.ItemId);
        ItemBundle = reader.Read<int, ItemBundle>(row => row.Id);
        StageDefault = reader.Read<int, StageDefault>(row => row.Id);
        TStageTheme = reader.Read<int, TStageTheme>(row => row.id);
        ServerShop = reader.Read<string, ServerShop>(row => row.Id);
        ServerShopConsume = reader.Read<string, ServerShopConsume>(row => row.Id);
        ServerShopReward = reader.Read<string, ServerShopReward>(row => row.Id);
        ServerPriceTemplate = reader.Read<string, ServerPriceTemplate>(row => row.Id);
        TShopInfo = reader.Read<int, TShopInfo>(row => row.id);
        TVideoBonusAD = reader.Read<int, TVideoBonusAD>(row => row.id);
        LevelBox = reader.Read<int, LevelBox>(row => row.id);
        EventSeason = reader.Read<int, EventSeason>(row => row.Id);
        EventSchedule = reader.Read<int, EventSchedule>(row => row.Id);
        EventMilestoneReward = reader.Read<string, EventMilestoneReward>(row => row.Id);
        EventZazuzOzudPersona = reader.Read<int, EventZazuzOzudPersona>(row => row.id);
        EventZazuzOzudPersonaMatching = reader.Read<int, EventZazuzOzudPersonaMatching>(row => row.id);
        EventRaceReward = reader.Read<int, EventRaceReward>(row => row.Id);
        EventCompetitionStep = reader.Read<int, EventCompetitionStep>(row => row.Step);
        AttendanceReward = reader.Read<string, AttendanceReward>(row => row.Id);
        TWinningStreak = reader.Read<int, TWinningStreak>(row => row.id);
        THoleLevel = reader.Read<int, THoleLevel>(row => row.id);
        TProfile = reader.Read<int, TProfile>(row => row.id);
        TDynamicBalance = reader.Read<int, TDynamicBalance>(row => row.id);

        Link();
        reader.ForEach(ServerItem.All, row => row.Initialize());
        reader.ForEach(TShopInfo.All, row => row.Initialize(ServerShop));
        reader.ForEach(EventSchedule.All, row => row.Initialize());
        reader.ForEach(EventSeason.All, row => row.Initialize(EventMilestoneReward));
        reader.ThrowOnFaults();
        All = reader.Tables;
        options = TOption.All.ToDictionary(row => row.key, row => row.value);
    }

    /// <summary>All tables without a row.</summary>
    public static DesignTables Empty { get; } = new(new TableReader(default, RowFormat.Document));

    /// <summary>The rows of every table under the table's name.</summary>
    public IReadOnlyList<KeyValuePair<string, IReadOnlyList<ISheetData>>> All { get; }

    public ISpecData<int, FakeRank> FakeRank { get; }
    public ISpecData<int, StageInfo> StageInfo { get; }
    public ISpecData<int, StageInfo_A> StageInfo_A { get; }
    public ISpecData<int, StageInfo_B> StageInfo_B { get; }
    public ISpecData<int, StageInfo_C> StageInfo_C { get; }
    public ISpecData<string, TOption> TOption { get; }
    public ISpecData<int, ServerItem> ServerItem { get; }
    public ISpecData<int, ItemBundle> ItemBundle { get; }
    public ISpecData<int, StageDefault> StageDefault { get; }
    public ISpecData<int, TStageTheme> TStageTheme { get; }
    public ISpecData<string, ServerShop> ServerShop { get; }
    public ISpecData<string, ServerShopConsume> ServerShopConsume { get; }
    public ISpecData<string, ServerShopReward> ServerShopReward { get; }
    public ISpecData<string, ServerPriceTemplate> ServerPriceTemplate { get; }
    public ISpecData<int, TShopInfo> TShopInfo { get; }
    public ISpecData<int, TVideoBonusAD> TVideoBonusAD { get; }
    public ISpecData<int, LevelBox> LevelBox { get; }
    public ISpecData<int, EventSeason> EventSeason { get; }
    public ISpecData<int, EventSchedule> EventSchedule { get; }
    public ISpecData<string, EventMilestoneReward> EventMilestoneReward { get; }
    public ISpecData<int, EventZazuzOzudPersona> EventZazuzOzudPersona { get; }
    public ISpecData<int, EventZazuzOzudPersonaMatching> EventZazuzOzudPersonaMatching { get; }
    public ISpecData<int, EventRaceReward> EventRaceReward { get; }
    public ISpecData<int, EventCompetitionStep> EventCompetitionStep { get; }
    public ISpecData<string, AttendanceReward> AttendanceReward { get; }
    public ISpecData<int, TWinningStreak> TWinningStreak { get; }
    public ISpecData<int, THoleLevel> THoleLevel { get; }
    public ISpecData<int, TProfile> TProfile { get; }
    public ISpecData<int, TDynamicBalance> TDynamicBalance { get; }

    /// <summary>Reads a design document.</summary>
    /// <exception cref="DesignDataException">The document cannot be used; the exception lists all reasons.</exception>
    public static DesignTables Parse(string json) => Parse(json, RowFormat.Document);

    /// <summary>Reads a document in one of the two forms of <see cref="RowFormat"/>.</summary>
    public static DesignTables Parse(string json, JsonSerializerOptions format)
    {
        try
        {
            using var document = JsonDocument.Parse(json);
            if (document.RootElement.ValueKind != JsonValueKind.Object) throw new JsonException("The document is no object.");
            return new DesignTables(new TableReader(document.RootElement, format));
        }
        catch (JsonException error)
        {
            throw new DesignDataException([error.Message]);
        }
    }

    /// <summary>The tables as a design document.</summary>
    public string ToJson() => JsonSerializer.Serialize(
        All.ToDictionary(table => table.Key, table => table.Value.Select(row => JsonSerializer.SerializeToElement(row, row.GetType(), RowFormat.Document))),
        RowFormat.Document);

    /// <summary>The value of an option, or the default when it has no row.</summary>
    public double Option(eOption option, double defaultValue = 0) => options.GetValueOrDefault(Enum.GetName(option) ?? "", defaultValue);

    /// <summary>An option that counts something, without its fraction; 0 when it has no row.</summary>
    public int Whole(eOption option) => (int)Option(option);

    void Link()
    {
        foreach (var row in ItemBundle.All) (row.BundleIdToData, row.ItemIdToData) = (ServerItem[row.BundleId], ServerItem[row.ItemId]);
        foreach (var row in ServerShop.All)
        {
            row.ProductIdToData = ServerPriceTemplate[row.ProductId];
            row.ConsumesToData = Array.ConvertAll(row.Consumes, ServerShopConsume.Get);
            row.RewardsToData = Array.ConvertAll(row.Rewards, ServerShopReward.Get);
        }
        foreach (var row in ServerShopConsume.All) row.ItemIdToData = ServerItem[row.ItemId];
        foreach (var row in ServerShopReward.All) row.ItemIdToData = ServerItem[row.ItemId];
        foreach (var row in LevelBox.All) row.ItemIdToData = ServerShop[row.ItemId];
        foreach (var row in EventMilestoneReward.All) row.ItemIdToData = ServerItem[row.ItemId];
        foreach (var row in EventRaceReward.All) row.ItemIdToData = ServerItem[row.ItemId];
        foreach (var row in AttendanceReward.All) row.ItemIdToData = ServerItem[row.ItemId];
    }
}
