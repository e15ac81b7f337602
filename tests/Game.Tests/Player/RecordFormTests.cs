using System.Text.Json;
using Vov;

namespace Game.Tests.Player;

/// <summary>Records are read for years: neither their keys nor the order of them may ever change.</summary>
public sealed class RecordFormTests : EngineTest
{
    /// <summary>One of each kind of entry that a record can hold.</summary>
    public static TheoryData<eUserData, string> Texts => new()
    {
        { eUserData.Info, """{"_nickName":"Ann \"é😀\" \\","_leftCountList":[{"_type":1,"_count":2}],"_avatarId":1003,"_frameId":2002,"_lastUploadProfilePictureTimeSec":1700000000,"_isUploadProfileIdx":true,"_isUploadProfilePicture":true,"_adStagePlayCount":3,"_adWatchCount":4,"_lastAdTimeSec":5000000000,"_isShowAdChoice":true,"_lastLoginTimeSec":6,"_lastWeeklyResetTimeSec":7,"_lastMonthlyResetTimeSec":8,"_totalPlaySec":9,"_lastSessionSec":10,"_lastLogInAppEventSendTimeSec":11,"_totalSessionCount":12,"_dailyVisitCount":13,"_extraTryCount":14,"_isShowReview":true,"_isAdRemoved":true,"_isFacebookLike":true,"_isInstagramFollow":true,"_isNotFirstSession":true,"_isSendD0":true,"_isSendD1":true,"_isSendD2":true,"_appFirstDay":15,"_firstTryWins":16,"_maxWinStreak":17,"_winStreak":18,"_competitionWinCount":19,"_levelBoxCount":-1,"_levelBoxStep":21,"_heartGiveCount":22}""" },
        { eUserData.Stage, """{"_clearedStage":41,"_failStackCount":2,"_failStackCountThisSession":1,"_isInPlaying":true,"_isUseHeartInPlaying":true}""" },
        { eUserData.Periodic, """{"_items":[{"_id":1,"_groupKey":"TIMEBOOST","_duration":900,"_endTime":1700000900,"_autoRemove":false,"_extraInt":0},{"_id":7,"_groupKey":"SHOP_TIME_DEAL","_duration":60,"_endTime":1700000060,"_autoRemove":true,"_extraInt":3}]}""" },
        { eUserData.Shop, """{"_lastProductIdToShopIds":[{"productId":"p","shopId":"s"}],"_instantBuyCounts":[{"shopId":7,"buyCount":1}],"_permanentBuyCounts":[{"shopId":7,"buyCount":4}],"_unlockedShopIds":[7,9],"_payCount":2,"_totalPayPrice":2498,"PayCount":2,"TotalPayPrice":2498}""" },
        { eUserData.EventSchedule, """{"_schedules":[{"_eventType":2,"_season":11,"_state":1,"_valid":true}]}""" },
        { eUserData.SeasonPass, """{"_season":3,"_items":[{"_id":"SP_01","_isRewarded":true}],"_premiumItems":[{"_id":"SP_51","_isRewarded":false}],"_isPremium":1,"_level":4,"_point":30,"_unComfirmedPoint":2,"_unComfirmedIconPoint":1,"_isServerStarted":true,"_isServerEnd":true,"_isShowIntro":true}""" },
        { eUserData.MileStone, """{"_season":3,"_items":[{"_id":"MS_01","_isRewarded":true}],"_level":4,"_point":30,"_unclaimedPoint":2,"_isServerStarted":true,"_isServerEnd":true,"_isShowIntro":true}""" },
        { eUserData.Competition, """{"_startedAt":1,"_failedAt":2,"_opponentCountPerStage":[90,40,5],"_profileSeed":11,"_frameSeed":22,"_isInProgress":true,"_isShowIntro":true,"_profileSourceIds":["a",""],"_isCleared":true}""" },
        { eUserData.Attendance, """{"_rewardedAt":4000000000}""" },
        { eUserData.Tutorial, """{"_completeIds":[2,5,9]}""" },
        { eUserData.Jetpack, """{"_season":2,"_previousSeason":1,"_items":[{"_id":"JP_01","_isRewarded":true}],"_point":9,"_unclaimedPoint":1,"_level":2,"_lastCheckedLevel":1,"_lastCheckedPoint":5,"_lastCheckedTrimedPoint":2,"_isServerStarted":true,"_isServerEnd":true,"_isShowIntro":true,"_isShowRedDot":true,"_isNeedResetEvent":true}""" },
        { eUserData.Race, """{"_season":1,"_startedAt":2,"_failedAt":3,"_clearedAt":4,"_isInProgress":true,"_stage":5,"_personaIds":[6,7],"_profileInfos":[[2001,1001,"Bo",""],[2002,1002,null,null]],"_seed":-8,"_clearedStage":9,"_isNeedResetEvent":true,"_isServerStarted":true,"_isServerEnd":true,"_isShowGuide":true,"_lastViewedRaceTime":1.5,"_startLevel":10,"_playerLevelRecords":[[1,40.5],[2,99]],"_lastCheckedMyRank":2,"_isShowRedDot":true}""" },
        { eUserData.VideoBonus, """{"_rewardedTime":1700000000,"_rewardStatc":2,"_isFnished":true}""" },
    };

    [Theory, MemberData(nameof(Texts))]
    public void A_record_is_read_and_written_byte_for_byte(eUserData type, string text)
    {
        var data = new PlayerData();
        var fresh = data.GetSerializedData(type);
        data.OverrideData(type, text);
        Assert.Equal(text, data.GetSerializedData(type));

        // Every key is there from the beginning, in the same order.
        Assert.Equal(Keys(text), Keys(fresh));
        data.OverrideData(type, "{}");
        Assert.Equal(fresh, data.GetSerializedData(type));

        static IEnumerable<string> Keys(string json) => JsonDocument.Parse(json).RootElement.EnumerateObject().Select(member => member.Name);
    }

    [Theory]
    [InlineData("", 41)]
    [InlineData("null", 41)]
    [InlineData("""{ "_isInPlaying" : true, "_later" : [{"a":[1,null]}], "_clearedStage" : 7 }""", 7)]
    [InlineData("""{"_failStackCount":1}""", 0)]
    [InlineData("""{"_clearedStage":1,"_clearedStage":2}""", 2)]
    public void Texts_of_other_versions_are_read(string text, int clearedStage)
    {
        var data = new PlayerData();
        data.OverrideData(eUserData.Stage, """{"_clearedStage":41}""");
        data.OverrideData(eUserData.Stage, text);
        Assert.Equal(clearedStage, data.Stage.ClearedStage);
    }

    [Theory]
    [InlineData("{\"_clearedStage\":")]
    [InlineData("[]")]
    [InlineData("""{"_clearedStage":"7"}""")]
    [InlineData("""{"_clearedStage":7.0}""")]
    [InlineData("""{"_clearedStage":5000000000}""")]
    [InlineData("""{"_isInPlaying":1}""")]
    public void A_damaged_text_leaves_the_record_alone(string text)
    {
        var data = new PlayerData();
        data.OverrideData(eUserData.Stage, """{"_clearedStage":41}""");
        Assert.Throws<InvalidDataException>(() => data.OverrideData(eUserData.Stage, text));
        Assert.Equal(41, data.Stage.ClearedStage);
    }

    [Fact]
    public void A_number_without_a_record_gives_nothing()
    {
        const eUserData none = (eUserData)99;
        var data = new PlayerData();
        data.OverrideData(none, "{}");
        Assert.Equal(("", null), (data.GetSerializedData(none), PlayerData.GetInventoryData(none)));
    }

    /// <summary>A name with a character that JSON does not allow must not lock its owner out.</summary>
    [Fact]
    public void Any_name_can_be_stored()
    {
        var name = string.Concat(Enumerable.Range(0, 0x30).Select(code => (char)code)) + "\u007f\u2028é😀\\\"";
        var data = new PlayerData();
        data.Info.SetNickName(name);
        var text = data.GetSerializedData(eUserData.Info);
        data.OverrideData(eUserData.Info, text);
        Assert.Equal(name, data.Info.GetRawNickName());
    }

    [Fact]
    public void Lists_are_never_missing()
    {
        var data = new PlayerData();
        data.OverrideData(eUserData.Race, """{"_personaIds":null,"_profileInfos":[null,[1,2]],"_playerLevelRecords":null}""");
        Assert.Empty(data.Race.PersonaIds);
        Assert.Empty(data.Race.PlayerLevelRecords);
        Assert.Equal((1, 2, null), (data.Race.profileInfos.Single().FrameId, data.Race.profileInfos[0].ProfileId, data.Race.profileInfos[0].NickName));
    }
}
