using Content.Icons;
using Content.Interface;
using Engine;

/// <summary>Popups that open in all seven ways, one over the other if you like, and the dialogs, hints and covers of the whole game.</summary>
static class ShellShowcase
{
    /// <summary>Kinds that lend their names to the sample.</summary>
    static readonly ePopupType[] kinds =
    [
        ePopupType.BATTLE_END, ePopupType.CONTENT_INTRODUCE, ePopupType.BATTLE_TIME_ALERT, ePopupType.REVIEW, ePopupType.AD_BUY, ePopupType.LOGIN,
        ePopupType.NICKNAME,
    ];

    static int next;

    [Showcase("popups")]
    static SceneObject Popups()
    {
        var ways = Enum.GetValues<PopupBase.eAnimType>().Where(way => way != PopupBase.eAnimType.Animator).ToArray();
        var buttons = ways.Select((way, i) =>
        {
            var kind = kinds[i];
            Assets.Register(AddressableKeyMapping.GetPopupAddress(kind), () => new Template($"{kind}", () => Sample(way)));
            return ($"{way}", (Action)(() => PopupManager.Show(kind).RunAlone()));
        });
        return Page([.. buttons]);
    }

    static Widget Sample(PopupBase.eAnimType way)
    {
        var popup = PopupSample.Build(out var sample);
        sample.animType = way;
        return popup;
    }

    /// <summary>The next kind comes in front.</summary>
    public static Task ShowNext() => PopupManager.Show(kinds[next++ % (kinds.Length - 1)]);

    [Showcase("dialogs")]
    static SceneObject Dialogs() => Page(
        ("Question", () => Ask().RunAlone()),
        ("Network", () => PopupManager.ShowNetworkErrorPopup("NetworkError_Desc".Localize(), 14).RunAlone()),
        ("Toast", () => PopupManager.ShowToast("Toast_Internet_Connection".Localize()).RunAlone()),
        ("Short wait", () => WaitFor(eLoadingType.SOFT_WAIT_BLOCK).RunAlone()),
        ("Long wait", () => WaitFor(eLoadingType.HARD_BLOCK).RunAlone()),
        ("Cover", () => Facade.ScreenFadeInOutLoading!.FadeOutIn(Colour.Black, null)),
        ("Curtain", () => Facade.ScreenFadeInOutFront!.FadeOutIn(Colour.Black, null)));

    static async Task Ask()
    {
        if (await PopupManager.Show<PopupCommon>() is { } popup)
            popup.SetData("PopupProfile_CommonPopup_Title".Localize(), "PopupProfile_CommonPopup_Desc".Localize(),
                (true, "Common_Yes".Localize(), popup.Hide), (true, "Common_No".Localize(), popup.Hide), popup.Hide);
    }

    static async Task WaitFor(eLoadingType type)
    {
        LoadingManager.AddRequest("Showcase", type);
        await Wait.RealSeconds(2);
        LoadingManager.RemoveRequest("Showcase");
    }

    /// <summary>Boxes in all corners tell what is in them.</summary>
    [Showcase("tooltips")]
    static SceneObject Tooltips()
    {
        var page = new Widget(At.Fill(), "Page") { new Canvas(), new Image(Kit.Table) };
        eItem[] prizes =
        [
            eItem.GOLD, eItem.BUFF_INF_HEART_00_30, eItem.BOOST_TIMEUP, eItem.BOOST_SIZEUP, eItem.ITEM_SMALLIZE, eItem.ITEM_NAVIGATION,
            eItem.ITEM_STOPWATCH, eItem.ITEM_SPEEDUP, eItem.HEART, eItem.BUFF_INF_BOOST_TIME_00_15, eItem.BUFF_INF_BOOST_SIZE_00_15,
        ];
        foreach (var (count, place) in new (int, At)[]
        {
            (1, At.TopLeft(170, 170, 20, 60)), (3, At.TopRight(170, 170, 20, 300)), (7, At.Centre(170, 170, y: -60)),
            (5, At.BottomLeft(170, 170, 20, 60)), (11, At.BottomRight(170, 170, 20, 60)),
        })
        {
            Widget box = null!;
            box = new Drawn(Emblems.Chest, place, catchesTouches: true) { new UCButton(() => Open(box, prizes[..count]).RunAlone()) };
            box.Name = $"Box{count}";
            page.Add(box);
        }
        return page;
    }

    static async Task Open(Widget box, eItem[] items)
    {
        var bundle = new RewardBundle(true);
        foreach (var item in items) bundle.Add(item, item == eItem.GOLD ? 500 : 1);
        if (await PopupManager.Show<PopupBoxContentTooltip>() is { } tip) tip.SetData(bundle, box.Rect);
    }

    /// <summary>A column of buttons.</summary>
    static Widget Page(params ReadOnlySpan<(string Name, Action Act)> actions)
    {
        var buttons = new Widget(At.Fill(60, 160, 60, 160)) { new Column(40) };
        foreach (var (name, act) in actions) buttons.Add(new ToyButton(Tone.Violet, At.Group(560, 140), new UCButton(act), name));
        return new Widget(At.Fill(), "Page") { new Canvas(), new Image(Kit.Table), buttons };
    }
}
