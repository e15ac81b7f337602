using System.Numerics;
using System.Reflection;
using Content.Interface;
using Content.Modelling;
using Content.Props;

namespace Content.Effects;

/// <summary>A button for every effect. They play from the toy or the gift in the middle, and those that fly along go in a circle.</summary>
static class EffectShowcase
{
    const float Lean = 70, Away = 26;
    static readonly Vector2 button = new(255, 62);
    static readonly Effect[] flying = [BoosterEffects.RocketSmoke, BoosterEffects.IceBall, BoosterEffects.TimeToken];

    /// <summary>Carries an effect around the middle.</summary>
    sealed class Circling(float radius) : Component
    {
        protected override void OnUpdate()
        {
            var (sin, cos) = MathF.SinCos((float)Time.Scaled * 4);
            Transform.LocalPosition = radius * (Transform is UIRect ? new Vector3(cos, sin, 0) : new(cos, 1, sin));
        }
    }

    [Showcase("effects")]
    static SceneObject Build()
    {
        var camera = new SceneObject("Camera") { new Camera { FieldOfView = 24.6f, Background = Colour.Rgb(0xC3CCF2) } };
        camera.Transform.LocalAngles = new(Lean, 0, 0);
        camera.Transform.LocalPosition = -camera.Transform.Forward * Away;
        var toy = Show(PropModel.Of(PropCatalogue.Get("P1_Apple_Red_M")).ToMeshData());
        toy.Transform.LocalAngles = new(40, 0, 15);
        var floor = Show(ToyMesh.Floor(20, 20, 0x7F8AE0).Mirrored(p => p with { Z = -p.Z }).ToMeshData());
        floor.Transform.LocalPosition = new(0, -.8f, 0);

        var name = new Words("Tap an effect", Kit.Title, At.Top(1000, 90, y: 40));
        var gift = new Drawn(Cells.Name(Tone.Cream), At.Centre(Kit.CellSize, Kit.CellSize)) { new Drawn("Item_Box1", At.Centre(130, 130)) };
        var buttons = new Widget(At.Bottom(1050, 570, y: 20), "Buttons") { new Grid(4, button, 10) };
        SceneObject? playing = null;
        void Offer(Effect effect, Func<Effect, SceneObject> make) =>
            buttons.Add(new ToyButton(Tone.Violet, At.Group(button.X, button.Y), new Button(() =>
        {
            playing?.Destroy();
            name.Label.Text = effect.Name;
            playing = make(effect);
        }), effect.Name));
        Effect[] merges = [StageEffects.Merge(PropColour.Red), StageEffects.Merge(PropColour.Blue)];
        foreach (var effect in merges.Concat(On(typeof(StageEffects)))) Offer(effect, InWorld);
        foreach (var effect in On(typeof(BoosterEffects))) Offer(effect, effect.Parts[0].Size.Most > 10 ? OnCanvas : InWorld);
        foreach (var effect in On(typeof(InterfaceEffects))) Offer(effect, OnCanvas);
        return new SceneObject("Effects") { camera, toy, floor, new Widget(At.Fill(), "Page") { new Canvas(), gift, name, buttons } };

        SceneObject InWorld(Effect effect)
        {
            (toy.Active, gift.Active) = (true, false);
            var made = effect.InWorld();
            if (effect == BoosterEffects.Wind) made.Transform.LocalPosition = new(0, 1, -5);
            else if (effect == StageEffects.Sweeping || On(typeof(BoosterEffects)).Contains(effect))
                made.Transform.LocalPosition = new(0, 3, 0);
            if (flying.Contains(effect)) made.Add(new Circling(2.5f));
            return made.Place();
        }
        SceneObject OnCanvas(Effect effect)
        {
            (toy.Active, gift.Active) = (false, true);
            // In game time, so that a slower time shows them slowly.
            var made = new Effect(effect.Name, [.. effect.Parts.Select(part => part with { IsReal = false })]).OnCanvas(At.Fill());
            if (flying.Contains(effect)) made.With(new Circling(300), InterfaceEffects.Ribbon(Colour.White));
            return made.Place(gift);
        }
    }

    static IEnumerable<Effect> On(Type shelf) =>
        shelf.GetFields(BindingFlags.Public | BindingFlags.Static).Select(field => field.GetValue(null)).OfType<Effect>();

    static SceneObject Show(MeshData mesh) => new() { new MeshRenderer { Mesh = new(mesh) } };
}
