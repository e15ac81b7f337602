using static SDL.SDL3;

namespace Engine;

/// <summary>The text that was copied last, shared with other programs when there is a window.</summary>
public static class Clipboard
{
    static string own = "";

    public static string Text
    {
        get => Host.HasWindow ? SDL_GetClipboardText() ?? "" : own;
        set
        {
            own = value;
            if (Host.HasWindow) SDL_SetClipboardText(value);
        }
    }
}
