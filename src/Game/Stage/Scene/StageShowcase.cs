using Content.Interface;
using Content.Props;
using Engine;

namespace Dunnick.InGame;

/// <summary>Plays one stage after another, with a plain panel in between.</summary>
public static class StageShowcase
{
    static Widget? panel;

    /// <summary>Opens the game at a stage.</summary>
    public static async Task Play(int stage)
    {
        Facade.stage = stage;
        await Scenes.Load("DN_Scenes/Game" + SceneTemplateAttribute.Suffix);
        InGameManager.Ended.Add(Ask);
        await SceneryMesh.WaitForAll();
        await InGameManager.Inst.StartScene();
    }

    static void Ask(eFailType fail)
    {
        bool won = fail == eFailType.NONE;
        string result = won ? "Clear_Title" : fail == eFailType.TIMEOUT ? "Ingame_Fail_TimeOut" : "Ingame_Fail_SlotFull";
        panel = new Widget(At.Fill(), "Result")
        {
            new Canvas { Order = 10 },
            new Image(Kit.Dim),
            new Drawn(Panels.Name(Tone.Violet), At.Centre(Kit.PopupWidth, 620), catchesTouches: true)
            {
                new Ribbon(won ? Tone.Green : Tone.Red, At.Top(760, 150, y: -50), result.Localize()),
                new Words("LobbyPack_Level".Localize(Facade.stage), Kit.Title.At(90), At.Centre(700, 160, y: 60)),
                new ToyButton(Tone.Blue, At.BottomLeft(370, Kit.ButtonHeight, 70, 90), new Button(Again), "Ingame_Fail_Retry".Localize()),
                new ToyButton(Tone.Green, At.BottomRight(370, Kit.ButtonHeight, 70, 90), new Button(Next), "PopupContentIntroduce_Btn_Next".Localize()),
            },
        };
        panel.Place();
    }

    static void Again()
    {
        panel!.Destroy();
        InGameManager.Inst.RestartScene();
    }

    static void Next()
    {
        panel!.Destroy();
        InGameManager.Inst.EndScene();
        if (Facade.Spec.StageInfo.Get(Facade.stage + 1) != null) Facade.stage++;
        InGameManager.Inst.StartScene().RunAlone();
    }
}
