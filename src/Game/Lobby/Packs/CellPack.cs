using Content.Icons;
using Content.Interface;
using Engine;

public sealed partial class CellPack
{
    /// <summary>Hardly darker than white: the wall behind does the rest.</summary>
    static readonly Colour dimmed = Colour.Rgb(0xDCDEEC);

    const float Swing = 9, Swings = 3, SwingSeconds = .6f;

    PackStatus status;

    /// <summary>Shows a pack as it stands with the player.</summary>
    public void SetData(TStageTheme spec)
    {
        int next = PDManager.Data.Stage.ClearedStage + 1;
        status = StatusOf(spec, next);
        button.Interactable = status == PackStatus.DONE;
        foreach (var (i, (root, image)) in gameObjects.Index())
        {
            root.Active = i == (int)status;
            image.Art = root.Active && status != PackStatus.COMING_SOON ? ArtCatalogue.Find($"UI_Pack_{spec.theme}") : null;
            image.Colour = status == PackStatus.DONE ? Colour.White : dimmed;
        }
        foreach (var (left, right) in asides)
            (left.Art, right.Art) = (ArtCatalogue.Find(StillLifes.ToyOf($"{spec.theme}", 3)), ArtCatalogue.Find(StillLifes.ToyOf($"{spec.theme}", 4)));
        foreach (var title in txtTitle) title.Text = $"PropTheme_{spec.theme}".Localize();
        txtStartStage.Text = "LobbyPack_Level".Localize(spec.stage_start);
        int done = next - spec.stage_start, size = spec.stage_end - spec.stage_start + 1;
        (sliderGauge.Share, sliderGauge.Text) = ((float)done / size, $"{done}/{size}");
    }

    internal static PackStatus StatusOf(TStageTheme spec, int next) =>
        spec.coming_soon == 1 ? PackStatus.COMING_SOON
        : next > spec.stage_end ? PackStatus.DONE
        : next >= spec.stage_start ? PackStatus.ACTIVE
        : PackStatus.LOCK;

    /// <summary>What has been finished can be shaken.</summary>
    void OnClick()
    {
        var picture = gameObjects[(int)status].image.Transform;
        Tweens.StopAll(picture);
        _ = new Tween(picture, SwingSeconds, null, part =>
            picture.LocalAngles = new(0, 0, Swing * (1 - part) * MathF.Sin(part * Swings * MathF.Tau)));
    }
}
