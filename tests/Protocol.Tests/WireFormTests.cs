using Google.Protobuf;
using Radu.Velmo.V1;

namespace Protocol.Tests;

/// <summary>Bytes that a server of another make sends and expects.</summary>
public sealed class WireFormTests
{
    public static TheoryData<IMessage, string> Cases => new()
    {
        { new ResponseStatus { Message = "" }, "12 00" },
        { new AnalyzeClientLogRequest { Level = AnalyzeClientLogRequest.Types.LogLevel.Debug }, "10 01" },
        { new CheckVersionData { UpdateStatus = CheckVersionUpdateStatus.UpdateStatusUnspecified, SpecVersion = 0 }, "10 00 18 00" },
        { new PlayerCheckNicknameRequest { ServerId = 1, Nickname = "a" }, "10 01 1A 01 61" },
        { new PlayerInventorySetRequestReward { InventoryId = "" }, "0A 00" },
        { new PlayerInventorySetRequestChange { ItemId = 5, Metadata = "m" }, "10 05 1A 01 6D" },
        { new UserInventoryListRequest { ItemIds = { 1, 2, 300 } }, "1A 04 01 02 AC 02" },
        { new UserInventoryInfo { Id = "i", ItemId = 1, Count = 2, Metadata = "m" }, "0A 01 69 20 01 28 02 32 01 6D" },
        { new InventoryChange { Id = "i", ItemId = 1, Metadata = "m" }, "0A 01 69 10 01 32 01 6D" },
        { new InventoryFlowConfirmResponse { InventoryFlow = new() }, "12 00" },
        { new InventoryFlowConfirmBulkRequest { IsAllConfirm = true }, "10 01" },
        { new SpecLinkData { Url = "u", Key = "k" }, "12 01 75 1A 01 6B" },
        { new LevelPatchData { LevelPatches = { new PatchDetail { Value = "" } } }, "12 02 1A 00" },
        { new MainStageStartRequest { StageId = 7, PreBoosterIds = { 1, 2 } }, "08 07 12 02 01 02" },
        { new ShopPurchaseWithIapRequest { Store = 1, OrderId = "o", CurrencyCode = "c" }, "10 01 2A 01 6F 3A 01 63" },
        { new ShopListPurchaseHistoryRequest { PlayerId = "", ShopType = "" }, "12 00 22 00" },
        { new EarnCurrencyRequest { ItemNeeds = { new ItemNeed { ItemId = 100001, ItemCount = 500 } } }, "0A 07 08 A1 8D 06 10 F4 03" },
        { new SeasonEventListRequest { IsInPeriod = false }, "08 00" },
        { new SeasonEventRewardMilestoneRequest { SeasonId = 5, RewardIds = { "m1", "m2" } }, "10 05 1A 02 6D 31 1A 02 6D 32" },
        { new RaceMetadata { PersonaIds = { 1, 2 }, Seed = -1 }, "32 02 01 02 40 FF FF FF FF FF FF FF FF FF 01" },
        { new IndividualCompetitionInfoMetadata { OpponentCountPerStage = { 80, 50, 20 } }, "2A 03 50 32 14" },
        { new ListChatMessageRequest { Cursor = new() { Cursor = "" } }, "0A 02 0A 00" },
        { new GroupMessage { GroupId = "g", Metadata = ByteString.Empty }, "2A 01 67 32 00" },
        { new CustomGuildCreateRequest { Name = "abc", JoinType = JoinType.Free, MinStage = 10 }, "0A 03 61 62 63 20 01 28 0A" },
        { new CustomGuildRequestJoinResponse { IsJoined = false }, "10 00" },
        { new CustomGuildCreateResponse { GuildId = 7, InventoryFlow = new() }, "12 00 18 07" },
        { new GuildInfo { Id = 7, MemberCount = 3, MaxMemberCount = 30, JoinType = JoinType.Request }, "08 07 30 03 38 1E 40 02" },
        { new GuildMemberInfo { Role = GuildMemberRole.Leader, ProfileIndex = 2, Score = 0 }, "10 0A 20 02 30 00" },
        { new CustomUserProfileSetRequest { ProfileIndex = 3, FrameIndex = 2001 }, "08 03 10 D1 0F" },
        { new PlayerRanking { Score = 1.5f, Rank = 300 }, "15 00 00 C0 3F 20 AC 02" },
    };

    [Theory, MemberData(nameof(Cases), DisableDiscoveryEnumeration = true)]
    public void Bytes_are_as_agreed(IMessage message, string bytes)
    {
        Assert.Equal(bytes.Replace(" ", ""), Convert.ToHexString(message.ToByteArray()));
        Assert.Equal(message, message.Descriptor.Parser.ParseFrom(message.ToByteArray()));
    }

    [Fact]
    public void Singly_written_numbers_read_as_the_list() =>
        Assert.Equal([1, 2, 300], UserInventoryListRequest.Parser.ParseFrom(Convert.FromHexString("18011A010218AC02")).ItemIds);

    [Fact]
    public void Zeros_are_left_out_but_compare_bit_for_bit()
    {
        Assert.Empty(new PlayerRanking { Score = -0f }.ToByteArray());
        Assert.NotEqual(new PlayerRanking(), new PlayerRanking { Score = -0f });
    }
}
