using Content.Icons;
using Content.Interface;
using Dunnick.InGame.UI;
using Engine;

namespace Dunnick.HoleBattle;

sealed partial class PopupContentIntroduce
{
    /// <summary>The pages of a content, in their order.</summary>
    public sealed record TypeInfo(eType type, List<SceneObject> gos);

    readonly List<TypeInfo> typeInfos = [];
    readonly List<Label> txtRewardCount = [];
    readonly UIConditionalButton btnConfirm = new();
    Label txtTitle = null!;

    [PopupTemplate(ePopupType.CONTENT_INTRODUCE)]
    static SceneObject Make()
    {
        var popup = new PopupContentIntroduce { closeByEscapeType = ePopupEscapeType.BLOCK_ESCAPE };
        var window = new Window(Tone.Violet, "", null, Tone.Violet, host: Emblems.Telling);
        popup.txtTitle = window.Title.Title;
        foreach (var type in Enum.GetValues<eType>())
        {
            var pictures = popup.Pictures(type);
            List<SceneObject> pages = [.. pictures.Select((picture, i) => Page($"ContentIntroduce_{type}_{i + 1}", picture))];
            foreach (var page in pages) window.Add(page);
            popup.typeInfos.Add(new(type, pages));
        }
        window.Add(GoOnButton.Build(popup.btnConfirm, "PopupContentIntroduce_Btn_Next".Localize()));
        return new Popup("PopupContentIntroduce") { popup, window };
    }

    Widget[] Pictures(eType type) => type switch
    {
        eType.NAVIGATION => [Introductions.Search(), Gift(type)],
        eType.SMALLIZE => [Introductions.Shrinking(), Gift(type)],
        eType.STOPWATCH => [Introductions.StandingTime(), Gift(type)],
        eType.SPEEDUP => [Introductions.Race(), Gift(type)],
        eType.FEVER => [Introductions.Stars(), Introductions.Fever()],
        eType.BOMB => [Introductions.Bomb()],
        _ => [Introductions.Blast()],
    };

    Widget Gift(eType type)
    {
        var gift = Introductions.Gift(BoosterBar.IconOf(BoosterOf(type)!.Value), out var count);
        txtRewardCount.Add(count);
        return gift;
    }

    static Widget Page(string textKey, Widget picture) => new(At.Group(800, 520), "Page")
    {
        new Drawn(Panels.Card(Tone.Blue), At.Top(800, 350))
        {
            new Drawn(HoleMarks.Lawn, At.Fill(8, 8, 8, 15)) { new Mask { TakesShape = true }, Introductions.Floor(), picture },
        },
        new Words(textKey.Localize(), Kit.Body.At(48), At.Bottom(800, 150), wraps: true),
    };
}
