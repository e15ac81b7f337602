using Content.Props;

namespace Content.Sound;

/// <summary>Which sound belongs to a touch.</summary>
public static class TouchSounds
{
    public static string SoundId(this PropTouch touch) => touch switch
    {
        PropTouch.Soft => "sfx_ingame_prop_click_soft",
        PropTouch.Squeaky => "sfx_ingame_prop_click_squeaky",
        _ => "sfx_ingame_prop_click",
    };
}
