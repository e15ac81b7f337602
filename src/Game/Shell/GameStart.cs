using Content;
using Content.Pictures;
using Content.Props;
using Content.Sound;
using Engine;

/// <summary>Gets data, toys and sounds ready before the first scene.</summary>
public static class GameStart
{
    public static void Prepare()
    {
        R3.ObservableSystem.RegisterUnhandledExceptionHandler(error => Log.Exception(error));
        SpecDataManager.Inst.LoadFromResource();
        SpecDataManager.Inst.InitSpecData();
        SpecDataManager.Inst.InitLocalizeData(SpecDataResourceLoader.GetSpecLanguage() ?? "");
        Physics.Gravity = new(0, -(float)SpecCall.Option(eOption.GRAVITY), 0);

        var workshop = new PropWorkshop(AppPaths.Cache);
        workshop.RemoveOldEditions();
        PropTemplates.Register(workshop);
        if (!Host.HasWindow) return;
        PictureStore.Cache = new(AppPaths.Cache, "pictures");
        LoadSounds().RunAlone();
    }

    static async Task LoadSounds()
    {
        await foreach (var sound in new SoundBank(AppPaths.Cache).Load()) Audio.Add(sound);
    }
}
