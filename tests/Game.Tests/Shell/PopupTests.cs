using System.Reflection;
using Engine;
using Game.Tests.Stage;
using static PopupBase.ePopupEscapeType;

namespace Game.Tests.Shell;

/// <summary>The stack of popups, the back key, and what keeps it from them.</summary>
public class PopupTests : StageTest
{
    sealed class TestPopup : PopupBase;

    /// <summary>Kinds without a popup of their own yet.</summary>
    const ePopupType One = ePopupType.BATTLE_END, Two = ePopupType.BATTLE_TIME_ALERT, Three = ePopupType.CONTENT_INTRODUCE;

    static PopupBase Open(ePopupType type, Action<PopupBase>? author = null)
    {
        Assets.Register(AddressableKeyMapping.GetPopupAddress(type), () => new Template($"{type}", () =>
        {
            var popup = new TestPopup { popupType = type };
            author?.Invoke(popup);
            return new Content.Interface.Popup($"{type}") { popup, new Content.Interface.Window(Content.Interface.Tone.Violet, "", null) };
        }));
        return Shown(PopupManager.Show(type))!;
    }

    static T Shown<T>(Task<T> showing) => showing.IsCompletedSuccessfully ? showing.Result : throw new InvalidOperationException("not shown at once");

    void PressBack()
    {
        Keys.PressBack();
        Frame();
    }

    static int Order(PopupBase popup) => popup.Get<Canvas>()!.Order;

    /// <summary>A class that claimed the kind of another would open that one.</summary>
    [Fact]
    public void Every_popup_is_built_by_its_own_class()
    {
        Play(1); // the end of a stage shows what is left of it
        var templates = typeof(PopupManager).Assembly.GetTypes()
            .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            .SelectMany(method => method.GetCustomAttributes<PopupTemplateAttribute>().Select(template => (method.DeclaringType, template.Key))).ToArray();
        Assert.Equal(templates.Select(template => template.Key).Distinct(), templates.Select(template => template.Key));
        Assert.All(templates, template => Assert.IsType(template.DeclaringType!, Assets.Load<Template>(template.Key).Result!.Build().Get<PopupBase>()));
    }

    [Fact]
    public void The_last_popup_stands_in_front()
    {
        var (one, two) = (Open(One), Open(Two));
        Assert.Equal((10, 20), (Order(one), Order(two)));
        Shown(PopupManager.Show(One));
        Assert.Equal((30, 20), (Order(one), Order(two)));
        Assert.Equal([Two, One], PopupManager.Opened);

        var fixedOne = Open(Three, popup => popup.isFixStackLayer = popup.isIgnoreStackLayer = true);
        Assert.Equal(10, Order(fixedOne));
        Shown(PopupManager.Show(Two));
        Assert.Equal((40, 2, 3), (Order(two), PopupManager.StackCount, PopupManager.AllStackCount));
        Assert.Null(Shown(PopupManager.Show(ePopupType.NONE)));
    }

    [Fact]
    public void Closing_leaves_the_stack_at_once_and_the_screen_after_its_animation()
    {
        var popup = Open(One);
        int told = 0, closings = 0;
        PopupManager.HidePopupEvent.Add(_ => told++);
        popup.AddInstantCloseAction(() => closings++);
        Frames(30);
        PopupManager.Hide(One);
        Assert.False(PopupManager.IsOpened(One));
        Frames(10);
        Assert.True(popup.Object.Active); // 0.7 × 0.3 s
        Frames(4);
        Assert.False(popup.Object.Active);
        Assert.Equal((1, 1), (told, closings));

        // A popup that closes can be opened again, and is the same one.
        Shown(PopupManager.Show(One));
        PopupManager.Hide(One);
        Frames(5);
        Assert.Same(popup, Shown(PopupManager.Show(One)));
        Frames(60);
        Assert.True(popup.Object.Active && PopupManager.IsOpened(One));
        Assert.Equal(1, popup.Get<CanvasGroup>()!.Alpha);
        Assert.Equal(1, popup.rtContent!.LocalScale.X);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(PopupBase.eAnimType.None)]
    [InlineData(PopupBase.eAnimType.Fade)]
    [InlineData(PopupBase.eAnimType.Bubble)]
    [InlineData(PopupBase.eAnimType.Slide_Bounce)]
    [InlineData(PopupBase.eAnimType.Slide_Cubic)]
    [InlineData(PopupBase.eAnimType.FullScreen_Bubble)]
    public void Every_way_to_open_ends_in_full_view_and_every_closing_in_sleep(PopupBase.eAnimType way)
    {
        var popup = Open(One, popup => popup.animType = way);
        Time.Scale = 0; // the game may be paused
        Frames(25);
        Assert.Equal((1, 1, 0), (popup.Get<CanvasGroup>()!.Alpha, popup.rtContent!.LocalScale.X, popup.rtContent.AnchoredPosition.Y));
        popup.Hide();
        Frames(25);
        Assert.False(popup.Object.Active);
        Assert.Equal(0, PopupManager.AllStackCount);
    }

    [Theory]
    [InlineData(PopupBase.eAnimType.Fade)]
    [InlineData(PopupBase.eAnimType.Bubble)]
    public void Only_the_veil_fades_in(PopupBase.eAnimType way)
    {
        var popup = Open(One, popup => popup.animType = way);
        Frame();
        Assert.Equal(1, popup.Get<CanvasGroup>()!.Alpha);
        Assert.InRange(((Content.Interface.Popup)popup.Object).VeilGroup.Alpha, 0, .5f);
    }

    [Fact]
    public void The_back_key_closes_what_is_in_front_unless_something_forbids_it()
    {
        Open(One);
        Open(Two, popup => popup.closeByEscapeType = BLOCK_ESCAPE);
        PressBack();
        Assert.Equal([One, Two], PopupManager.Opened);
        PopupManager.Hide(Two);

        using (ScreenLockManager.Hold("a")) PressBack();
        LoadingManager.AddRequest("b", eLoadingType.JUST_WAIT_BLOCK);
        PressBack();
        LoadingManager.RemoveRequest("b");
        InputManager.IsTutorialPlaying = () => true;
        PressBack();
        Assert.Equal([One], PopupManager.Opened);
        InputManager.IsTutorialPlaying = null;

        Open(Three, popup => popup.closeByEscapeType = IGNORE);
        PressBack();
        Assert.Equal([Three], PopupManager.Opened);
        PressBack();
        Assert.Equal([Three], PopupManager.Opened);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void In_any_order_what_is_open_can_be_seen_and_what_is_closed_goes(int seed)
    {
        var dice = new Random(seed);
        Open(One);
        Open(Two, popup => (popup.closeByEscapeType, popup.animType) = (BLOCK_ESCAPE, PopupBase.eAnimType.Slide_Cubic));
        Open(Three, popup => popup.animType = PopupBase.eAnimType.FullScreen_Bubble);
        List<IDisposable> holds = [];
        for (int i = 0; i < 400; i++)
        {
            var kind = new[] { One, Two, Three }[dice.Next(3)];
            var before = PopupManager.Opened.ToArray();
            switch (dice.Next(7))
            {
                case 0 or 1: Shown(PopupManager.Show(kind)); break;
                case 2: PopupManager.Hide(kind); break;
                case 3: holds.Add(ScreenLockManager.Hold($"{kind}")); break;
                case 4 when holds.Count > 0:
                    int chosen = dice.Next(holds.Count);
                    holds[chosen].Dispose();
                    holds.RemoveAt(chosen);
                    break;
                case 5:
                    PressBack();
                    bool isFree = holds.Count == 0 && before is [.., not Two];
                    Assert.Equal(isFree ? before[..^1] : before, PopupManager.Opened);
                    break;
                default: Frames(dice.Next(1, 12)); break;
            }
            var stack = PopupManager.Opened.Select(type => PopupManager.Inst.GetPopupData(type)!).ToArray();
            Assert.All(stack, popup => Assert.True(popup.Object.IsActive));
            Assert.Equal(stack.OrderBy(Order), stack);
            Assert.Equal(holds.Count > 0, ScreenLockManager.IsScreendLocked);
        }
        Frames(30);
        foreach (var kind in new[] { One, Two, Three })
            Assert.Equal(PopupManager.IsOpened(kind), PopupManager.Inst.GetPopupData(kind)!.Object.IsActive);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_scene_change_closes_all_and_their_templates_are_made_anew()
    {
        Open(One);
        Open(Two);
        var waiting = PopupManager.Closed(Two);
        int told = 0;
        PopupManager.HidePopupEvent.Add(_ => told++);
        PopupManager.DestroyAll();
        Frames(2);
        Assert.Equal(2, told);
        Assert.True(waiting.IsCompletedSuccessfully);
        Assert.Null(PopupManager.Inst.GetPopupData(One));
        Assert.Equal(10, Order(Open(Two)));
    }

    [Fact]
    public void A_missing_template_gives_nothing()
    {
        Assert.Null(Shown(PopupManager.Show(ePopupType.PROFILE)));
        Assert.False(PopupManager.IsOpened(ePopupType.PROFILE));
        Assert.Contains(Errors, entry => entry.Message.Contains("PROFILE"));
    }

    [Fact]
    public void Queued_popups_follow_one_another()
    {
        int completed = 0;
        PopupManager.CompleteLayer.Add(() => completed++);
        Open(One);
        Open(Two);
        PopupManager.DestroyAll();
        Assert.True(Shown(PopupManager.Show(One, isAddLayer: true))!.Object.Active);
        Assert.Equal(0, PopupManager.LayerCount);
        PopupManager.AddLayer(One);
        Assert.False(Shown(PopupManager.Show(Two, isAddLayer: true))!.Object.Active);
        Assert.True(PopupManager.ShowLayer() && PopupManager.IsOpened(Two));
        PopupManager.RemoveLayer(Two);
        PopupManager.InitLayer();
        Assert.False(PopupManager.IsOpened(One) || PopupManager.ShowLayer());
        Assert.Equal(1, completed);
    }
}
