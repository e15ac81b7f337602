using System.Numerics;
using Content.Interface;
using Content.Modelling;
using Content.Props;

namespace Content.Effects;

/// <summary>Every effect on a button, over a toy on the stage's floor or in the middle of the screen.</summary>
static class EffectShowcase
{
    const float Lean = 70, Away = 20;

    static readonly Effect[] inWorld =
        [StageEffects.Merge(PropColour.Red), StageEffects.Merge(PropColour.Blue), StageEffects.Arrival, StageEffects.Hint];
    static readonly Effect[] onCanvas = [InterfaceEffects.Confetti];

    [Showcase("effects")]
    static SceneObject Build()
    {
        var camera = new SceneObject("Camera") { new Camera { FieldOfView = 24.6f, Background = Colour.Rgb(0xC3CCF2) } };
        camera.Transform.LocalAngles = new(Lean, 0, 0);
        camera.Transform.LocalPosition = -camera.Transform.Forward * Away;
        var toy = Show(PropModel.Of(PropCatalogue.Get("P1_Apple_Red_M")).ToMeshData());
        toy.Transform.LocalAngles = new(40, 0, 15);
        var floor = Show(ToyMesh.Floor(20, 20, 0xC3CCF2).Mirrored(p => p with { Z = -p.Z }).ToMeshData());
        floor.Transform.LocalPosition = new(0, -.8f, 0);

        var name = new Words("Tap an effect", Kit.Title, At.Top(1000, 90, y: 40));
        var middle = new Widget(At.Fill(), "Middle");
        var buttons = new Widget(At.Bottom(1040, 560, y: 30), "Buttons") { new Grid(5, new(200, 70), 10) };
        SceneObject? playing = null;
        void Offer(Effect effect, Func<SceneObject> play) => buttons.Add(new ToyButton(Tone.Violet, At.Group(200, 70), new Button(() =>
        {
            playing?.Destroy();
            name.Label.Text = effect.Name;
            playing = play();
        }), effect.Name));
        foreach (var effect in inWorld) Offer(effect, () => effect.InWorld().Place());
        foreach (var effect in onCanvas) Offer(effect, () => effect.OnCanvas(At.Fill()).Place(middle));
        return new SceneObject("Effects") { camera, toy, floor, new Widget(At.Fill(), "Page") { new Canvas(), middle, name, buttons } };
    }

    static SceneObject Show(MeshData mesh) => new() { new MeshRenderer { Mesh = new(mesh) } };
}
