using Content.Effects;
using Content.Interface;
using Dunnick.Common;
using Engine;
using Zanth.Module;

/// <summary>Every way in which rewards fly, from a chest to a counter that counts them.</summary>
static class RewardShowcase
{
    [Showcase("rewards")]
    static SceneObject Build()
    {
        var camera = new Camera { Background = Kit.Table };
        var eye = new SceneObject("Eye") { camera };
        int gold = 0;
        Label amount = null!;
        void Count() => amount.Text = $"{gold += 5}";

        var chest = new Drawn("Item_Gold", At.Bottom(300, 300, 330));
        var buttons = new Widget(At.AcrossBottom(250), "Ways") { new Row(8) };
        foreach (var (name, fly) in new (string, Action)[]
        {
            ("Light", () => DroppedItemManager.CreateFloatingLightSmall(eItem.GOLD, 20, true, chest.Transform, onComplete: Count)),
            ("Swing", () => DroppedItemManager.CreateSwing(eItem.HEART, 5, true, chest.Transform)),
            ("Heavy", () => DroppedItemManager.CreateFloatingHeavy(eItem.GOLD, 250, true, chest.Transform, onComplete: Count)),
            ("Prize", () => DroppedItemManager.CreateFloatingHeavy(eItem.BOOST_TIMEUP, 2, true, chest.Transform)),
            ("Home", () => DroppedItemManager.CreateRaw(eItem.HEART, new() { Count = 12, Motion = eDroppedMotionType.GUIDE }, chest.Transform)),
            ("Fall", Fall),
        })
            buttons.Add(new ToyButton(Tone.Green, At.Group(168, 120), new UCButton(fly), name));
        var page = new Widget(At.Fill(), "Rewards")
        {
            new Canvas(), chest, buttons, new Counter("Item_Gold", out amount, At.TopLeft(330, 86, 120, 120)).MarkAsGoal(eObjectRefType.LOBBY_TOP_GOLD),
            new Counter("Item_Heart", out _, At.TopRight(300, 86, 100, 120)).MarkAsGoal(eObjectRefType.LOBBY_TOP_HEART),
            new Drawn("Icon_Star", At.Centre(220, 220, y: 200)).MarkAsGoal(eObjectRefType.LOBBY_BTN_START),
        };
        amount.Text = "0";
        var env = new Env { MainCamera = camera };
        var showcase = new SceneObject("Showcase") { env, eye, page };
        env.Activate();
        return showcase;
    }

    static void Fall()
    {
        var icon = UIFxManager.Spawn(ePoolUi.LobbyNextStageDropObject)!.Object.Get<LobbyNextStageDropObject>()!;
        icon.SetSprite(ArtCatalogue.Find("Item_Heart"));
        icon.DropAndDespawn(new(0, 200), new(0, -480));
    }
}
