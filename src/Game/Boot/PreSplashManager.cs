using Content.Interface;
using Engine;

/// <summary>The very first scene, also of every soft restart: it chooses the typefaces and goes on to the splash.</summary>
sealed class PreSplashManager : Component
{
    [SceneTemplate("PreSplash")]
    static IEnumerable<SceneObject> Build() => [new Widget(At.Fill(), "PreSplash") { new Canvas(), new Image(Kit.Table), new PreSplashManager() }];

    protected override void OnStart() => Init().RunAlone();

    async Task Init()
    {
        await Wait.NextFrame(Life);
        Typefaces.Choose();
        await Scenes.Load("DN_Scenes/Splash" + SceneTemplateAttribute.Suffix);
    }
}
