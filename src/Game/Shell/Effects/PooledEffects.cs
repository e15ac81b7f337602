using Content.Effects;
using Engine;

/// <summary>The effects of the interface that others ask for by name.</summary>
static class PooledEffects
{
    [Template("UI/FX_ItemShow")]
    static SceneObject ItemShow() => InterfaceEffects.ItemShow.OnCanvas(At.Centre(0, 0));

    [Template("UI/FX_MissionCollect")]
    static SceneObject MissionCollect() => InterfaceEffects.MissionCollect.OnCanvas(At.Centre(0, 0));

    [Template("UI/FX_Splash_Failed")]
    static SceneObject SplashFailed() => InterfaceEffects.SplashFailed.OnCanvas(At.Centre(0, 0));
}
