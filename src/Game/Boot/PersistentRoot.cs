using Engine;

/// <summary>What outlives every scene and ends with the soft restart. Each manager has an object of its own, because it takes that along when it goes.</summary>
static class PersistentRoot
{
    const string Key = "Etc/DontDestroyObject";

    public static void Make() => Assets.Instantiate(Key + TemplateAttribute.Suffix);

    [Template(Key)]
    static SceneObject Build() => new(nameof(DontDestroyObject))
    {
        new DontDestroyObject(), new CoroutineHelper(),
        Carry<InputManager>(), Carry<SoundManager>(), Carry<PopupManager>(), Carry<TimeContentManager>(), Carry<LocalNotificationManager>(),
        Carry<ResourceManager>(), Carry<FxManager>(), Carry<ChatGroupManager>(), UIFxManager.Build(), DroppedItemManager.Build(), DamageTextManager.Build(),
        Lessons.Build(), LoadingManager.Make(), ScreenLockManager.Build(),
        ScreenFadeInOut.Build(ScreenFadeInOut.eType.FRONT), ScreenFadeInOut.Build(ScreenFadeInOut.eType.BACK),
        ScreenFadeInOut.Build(ScreenFadeInOut.eType.MID), ScreenFadeInOut.Build(ScreenFadeInOut.eType.LOADING),
    };

    static SceneObject Carry<T>() where T : Component, new() => new(typeof(T).Name) { new T() };
}
