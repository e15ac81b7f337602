using Engine;

/// <summary>The one holder of the design data, with its options, texts and bundles.</summary>
public sealed class SpecDataManagerTests : EngineTest, IDisposable
{
    static SpecDataManager Spec => SpecDataManager.Inst;

    public SpecDataManagerTests()
    {
        AppPaths.Data = Directory.CreateTempSubdirectory().FullName;
        Preferences.DeleteAll();
    }

    public void Dispose()
    {
        LanguageManager.Inst.Dispose();
        Spec.Dispose();
        Directory.Delete(AppPaths.Data, recursive: true);
    }

    static void Load(string tables)
    {
        Assert.True(Spec.Load(TestTables.Json(tables)));
        Spec.InitSpecData();
    }

    [Fact]
    public void A_broken_document_leaves_the_last_good_one_in_place()
    {
        Load("""{ "TProfile": [{ "id": 1 }], "THoleLevel": [{ "id": 1 }] }""");
        Assert.False(Spec.Load(TestTables.Json("""{ "TProfile": [{ "id": 2 }], "THoleLevel": [{ "id": 1 }, { "id": 1 }] }""")));
        Assert.False(Spec.Load("{"));
        Assert.NotNull(Spec.TProfile[1]);
        Assert.Null(Spec.TProfile[2]);
        TakeOut("THoleLevel, row 2");
        TakeOut("open JSON object");
    }

    [Fact]
    public void Options_hold_until_the_manager_ends()
    {
        Load("""{ "TOption": [{ "key": "HEART_MAX_COUNT", "value": 5 }, { "key": "HINT_TIME_UNTIL_HINT", "value": 0 }] }""");
        Assert.Equal((5, 0), (SpecCall.Option(eOption.HEART_MAX_COUNT), SpecCall.Option(eOption.GRAVITY)));
        Assert.Equal((0, 2), (Spec.GetOption(eOption.HINT_TIME_UNTIL_HINT, 3), Spec.GetOption(eOption.HINT_DURATION, 2)));
        Spec.Dispose();
        Assert.Equal(7, Spec.GetOption(eOption.HEART_MAX_COUNT, 7));
        Assert.NotNull(Spec.TOption["HEART_MAX_COUNT"]);
        Spec.InitSpecData();
        Assert.Equal(5, SpecCall.Option(eOption.HEART_MAX_COUNT));
    }

    [Fact]
    public void Texts_follow_the_language_and_missing_ones_show_their_key()
    {
        Assert.True(LanguageManager.Inst.Initialize());
        LanguageManager.Inst.ChangeLanguage(LanguageManager.eLanguage.en);
        Spec.InitLocalizeData("""
            { "All": [{ "key": "gone", "en": "gone" }],
              "Stable": [{ "key": "a", "en": "stable" }, { "key": "b", "en": "one\\ntwo {0}", "ru": "раз {0}" }, { "key": "", "en": "x" }, { "key": "c", "en": null }],
              "Expandable": [{ "key": "a", "en": "expandable" }] }
            """);
        Spec.InitLocalizeData("""{ "Stable": [{ "key": "a", "en": "later" }] }""");
        Assert.Equal(("expandable", "one\ntwo 3", "c"), ("a".Localize(), "b".Localize(3), "c".Localize()));
        Assert.Equal("gone", "gone".Localize());
        Assert.Equal("GetLocalizeText: There's no localize key that is gone", Assert.Single(Errors).Message);

        var changes = 0;
        LanguageManager.Inst.OnLanguageChanged.Add(() => changes++);
        LanguageManager.Inst.ChangeLanguage(LanguageManager.eLanguage.ru);
        LanguageManager.Inst.ChangeLanguage(LanguageManager.eLanguage.ru);
        Assert.Equal((1, "раз 3", "ru"), (changes, "b".Localize(3), Preferences.Get("Language", "")));

        Preferences.Set("Language", "klingon");
        LanguageManager.Inst.Initialize();
        Assert.Equal(LanguageManager.eLanguage.ru, LanguageManager.Inst.language);
        Preferences.Set("Language", "5");
        LanguageManager.Inst.Initialize();
        Assert.Equal(LanguageManager.eLanguage.de, LanguageManager.Inst.language);
    }

    [Fact]
    public void Labels_on_the_screen_change_their_language()
    {
        var look = new TextLook(40, Colour.White, Colour.White, Colour.Black);
        Label fixedLabel = new("?", look), bound = new("?", look);
        var screen = new Widget(At.Fill())
        {
            new Widget(At.Centre(100, 40)).With(fixedLabel, new TextLocalizer("play")),
            new Widget(At.Centre(100, 40)).With(bound),
        };
        screen.Place();
        Frame();
        Assert.Equal("?", fixedLabel.Text);

        LanguageManager.Inst.Initialize();
        LanguageManager.Inst.ChangeLanguage(LanguageManager.eLanguage.en);
        Spec.InitLocalizeData("""
            { "Stable": [{ "key": "play", "en": "Play", "de": "Spielen" }, { "key": "level", "en": "Level <<{0}>>", "de": "Stufe <<{0}>>" }] }
            """);
        Spec.Initialize();
        Frame();
        bound.TextLocalizeColor("level", Colour.Rgb(0xFF8000), 5);
        Assert.Equal(("Play", "Level <color=#FF8000>5</color>"), (fixedLabel.Text, bound.Text));

        LanguageManager.Inst.ChangeLanguage(LanguageManager.eLanguage.de);
        Assert.Equal(("Spielen", "Stufe <color=#FF8000>5</color>"), (fixedLabel.Text, bound.Text));

        screen.Active = false;
        LanguageManager.Inst.ChangeLanguage(LanguageManager.eLanguage.en);
        screen.Active = true;
        Assert.Equal(("Play", "Level <color=#FF8000>5</color>"), (fixedLabel.Text, bound.Text));
        bound.TextLocalize("");
        Assert.Equal("", bound.Text);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Bundles_add_up_by_item_and_open_boxes()
    {
        Load("""
            {
              "ServerItem": [{ "ItemId": 100001, "Category": "CURRENCY" }],
              "ItemBundle": [{ "Id": 1, "BundleId": 400000, "ItemId": 100001, "ItemCount": 50 }, { "Id": 2, "BundleId": 400000, "ItemId": 110001, "ItemCount": 2 },
                { "Id": 3, "BundleId": 400000, "ItemId": 100001, "ItemCount": -1 }],
              "ServerShop": [{ "Id": "A", "Rewards": ["R1", "none", "R2", "R3"] }],
              "ServerShopReward": [{ "Id": "R1", "ItemId": 500000, "ItemCount": -1 }, { "Id": "R2", "ItemId": 400000, "ItemCount": 2 }, { "Id": "R3", "ItemId": 499999, "ItemCount": 1 }]
            }
            """);
        var bundle = DataUtility.GetRewardBundle(new TShopInfo { shop_id = "A" });
        Assert.Equal([((eItem)500000, -1), (eItem.GOLD, 50 + 4294967295L), (eItem.ITEM_SMALLIZE, 2)], bundle.rewards.Select(reward => (reward.Type, reward.Amount)));
        Assert.True(DataUtility.GetRewardBundle(new TVideoBonusAD { shop_id = "none" }).Empty);
        Assert.True(DataUtility.GetRewardBundle(new TShopInfo()).Empty);

        // 777 has no row; it must not disturb the others.
        var sum = new RewardBundle(true);
        sum.Add(eItem.NONE, 5);
        Assert.True(sum.Empty);
        sum.Add((eItem)777, 1);
        sum.Add(eItem.GOLD, 10);
        sum.Add((eItem)777, 1);
        var copy = new RewardBundle(true);
        copy.Add(sum);
        sum.Use(eItem.GOLD, 3);
        sum.Use((eItem)777, 15);
        Assert.Equal([(eItem.GOLD, 7)], sum.rewards.Select(reward => (reward.Type, reward.Amount)));
        Assert.Equal([((eItem)777, 2), (eItem.GOLD, 10)], copy.rewards.Select(reward => (reward.Type, reward.Amount)));
        copy.Add(eItem.GOLD, -10);
        copy.Use(eItem.GOLD, 0);
        Assert.Single(copy.rewards);
    }

    [Fact]
    public void Broken_links_are_reported_with_their_row()
    {
        var links = new SpecDataValidManager();
        Assert.True(links.Load(TestTables.Json("""
            {
              "ServerItem": [{ "ItemId": 1, "Category": "INFO" }],
              "ItemBundle": [{ "Id": 9, "BundleId": 400001, "ItemId": 0 }, { "Id": 10, "BundleId": 1, "ItemId": 1 }],
              "ServerShop": [{ "Id": "S", "Rewards": ["", "R"] }]
            }
            """)));
        Assert.False(links.Validate());
        Assert.Equal(
        [
            "ItemBundle (BundleId)에서 참조하는 ServerItem값이 없습니다 : 400001", "DefaultValidatorItemBundle (식별자 : 9) 타입 검증 실패",
            "ServerShop (Rewards)에서 참조하는 ServerShopReward값이 없습니다 : R", "DefaultValidatorServerShop (식별자 : S) 타입 검증 실패",
        ], Errors.Select(error => error.Message));
    }
}
