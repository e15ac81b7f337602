using Engine;
using Zanth.Pattern;
using Zanth.Utils;

namespace Dunnick.HoleBattle;

/// <summary>The layer over the town. Each kind of battle has widgets of its own, and each battle gets them new.</summary>
[NoneSingletonPrefab]
sealed partial class InGameUI : SingletonBehaviour<InGameUI>
{
    Widget? widgets, signs;
    UIBattleTimer? timer;
    UIBattleMission? missions;
    UIBonusGoldBattleTop? gold;

    public override bool IsDontDestroy => false;

    public UIJoystick Joystick { get; private set; } = null!;

    public static SceneObject Build() => new Widget(At.Fill(), "InGameUI") { new Canvas(), new InGameUI() };

    public void SetInGameMode(BattleControllerBase battle)
    {
        Clear();
        Object.Add(signs = new Widget(At.Fill(), "Signs"));
        Object.Add(widgets = new Widget(At.Fill(), "Widgets"));
        var stick = Stick.Build(At.Bottom(280, 280, y: 186));
        stick.Object.Add(Joystick = new UIJoystick { Stick = stick });
        widgets.Add(stick.Object);
        widgets.Add(UIBattleTimer.Build(out timer));
        if (battle is BonusGoldBattleController)
        {
            widgets.Add(UIBonusGoldBattleTop.Build(out gold));
            return;
        }
        widgets.Add(UIBattleMission.Build(battle.Missions.Values, out missions));
        widgets.Add(BoosterBar.Build());
    }

    public void Clear()
    {
        widgets.OrNull()?.DestroyNow();
        signs.OrNull()?.DestroyNow();
        (widgets, signs, timer, missions, gold) = (null, null, null, null, null);
    }

    /// <summary>A widget of the running battle, if its kind has such a one.</summary>
    public T? GetSpawnedUI<T>() where T : Component => widgets.OrNull()?.GetBelow<T>();

    /// <summary>A sign that leads to a toy.</summary>
    public T Mark<T>(PropBehaviour prop) where T : UINavigationSign, new()
    {
        var sign = new T();
        signs!.Add(new Widget(At.BottomLeft(0, 0), typeof(T).Name) { sign });
        sign.Init(prop);
        return sign;
    }
}
