/// <summary>Where the level editor stands in the menus, and its keys.</summary>
public static class LevelEditor
{
    public const string MENU_NAME = "Level Editor/";
    public const string HOTKEY_PROP_PREFAB = "j", HOTKEY_CAMERA_RESET = "k", HOTKEY_SELECT_LEVEL = "l", HOTKEY_SNAP = "s", HOTKEY_UPDATE_ORDER = "d",
        HOTKEY_ADD_MISSION = "m", HOTKEY_PROPS_PATTERN = "z", HOTKEY_MAKE_LEVEL_ZONE = "x", HOTKEY_MAKE_LEVEL_POINT = "c", HOTKEY_SET_PRESET = "v";
}
