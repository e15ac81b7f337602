using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>
/// Brings what happened on the window to the fingers and the keys. Each event says where and when it happened, so that none is lost or moved however
/// long a frame takes.
/// </summary>
static unsafe class WindowEvents
{
    /// <summary>How long an input method may take to hand over what it had to forget.</summary>
    const double Late = .2;

    static bool isDown;
    static double deafUntil;

    public static void Read(SDL_Window* window)
    {
        FollowTyping(window);
        SDL_Event next;
        while (SDL_PollEvent(&next))
            switch (next.Type)
            {
                case SDL_EventType.SDL_EVENT_QUIT: Window.ShouldClose = true; break;
                case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_SCALE_CHANGED: Window.MeasureDots(); break;
                case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED or SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST when !Script.IsPlaying:
                    Application.SetFocused(next.Type == SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED);
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when next.button.Button == SDLButton.SDL_BUTTON_LEFT:
                    isDown = true;
                    Touches.Note(0, Touches.Act.Press, Place(window, next.button.x, next.button.y), Moment(next.button.timestamp));
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when next.button.Button == SDLButton.SDL_BUTTON_LEFT:
                    isDown = false;
                    Touches.Note(0, Touches.Act.Release, Place(window, next.button.x, next.button.y), Moment(next.button.timestamp));
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_MOTION when isDown:
                    Touches.Note(0, Touches.Act.Move, Place(window, next.motion.x, next.motion.y), Moment(next.motion.timestamp));
                    break;
                case SDL_EventType.SDL_EVENT_FINGER_DOWN: Note(next.tfinger, Touches.Act.Press); break;
                case SDL_EventType.SDL_EVENT_FINGER_MOTION: Note(next.tfinger, Touches.Act.Move); break;
                case SDL_EventType.SDL_EVENT_FINGER_UP: Note(next.tfinger, Touches.Act.Release); break;
                case SDL_EventType.SDL_EVENT_FINGER_CANCELED: Note(next.tfinger, Touches.Act.Cancel); break;
                case SDL_EventType.SDL_EVENT_MOUSE_WHEEL: Pointer.Roll(Place(window, next.wheel.mouse_x, next.wheel.mouse_y), next.wheel.y); break;
                case SDL_EventType.SDL_EVENT_TEXT_INPUT when !IsDeaf: Keys.Type(next.text.GetText() ?? ""); break;
                case SDL_EventType.SDL_EVENT_TEXT_EDITING when !IsDeaf: Keys.Compose(next.edit.GetText() ?? ""); break;
                case SDL_EventType.SDL_EVENT_KEY_DOWN: Press(next.key); break;
                case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED when !next.adevice.recording: Audio.Welcome().RunAlone(); break;
            }
        var held = SDL_GetKeyboardState(null);
        // The second set lies under the left hand on every keyboard, whatever letters it bears there.
        Keys.HoldArrows(new(
            Held(SDL_Scancode.SDL_SCANCODE_RIGHT, SDL_Scancode.SDL_SCANCODE_D) - Held(SDL_Scancode.SDL_SCANCODE_LEFT, SDL_Scancode.SDL_SCANCODE_A),
            Held(SDL_Scancode.SDL_SCANCODE_UP, SDL_Scancode.SDL_SCANCODE_W) - Held(SDL_Scancode.SDL_SCANCODE_DOWN, SDL_Scancode.SDL_SCANCODE_S)));

        int Held(SDL_Scancode arrow, SDL_Scancode letter) => held[(int)arrow] || held[(int)letter] ? 1 : 0;
    }

    static bool IsDeaf => Time.Clock.Seconds < deafUntil;

    static void FollowTyping(SDL_Window* window)
    {
        if (Keys.IsComposingOver)
        {
            Keys.IsComposingOver = false;
            deafUntil = Time.Clock.Seconds + Late;
            SDL_StopTextInput(window);
            SDL_StartTextInput(window); // and not off again at once: ibus, when nobody hears its answer, makes the next first letter a Latin one
        }
        if (IsDeaf || Keys.TypedAt is not null == SDL_TextInputActive(window)) return;
        if (Keys.TypedAt is not { } place)
        {
            SDL_StopTextInput(window);
            return;
        }
        float density = SDL_GetWindowPixelDensity(window);
        var (left, top) = (Screen.Area.X + place.X, Window.Size.Height - Screen.Area.Y - place.Y - place.Height);
        SDL_Rect area = new()
        {
            x = (int)(left / density), y = (int)(top / density), w = (int)(place.Width / density), h = (int)(place.Height / density),
        };
        SDL_SetTextInputArea(window, &area, 0);
        SDL_StartTextInput(window);
    }

    /// <summary>A finger on the screen. On a touchpad it only moves the mouse.</summary>
    static void Note(in SDL_TouchFingerEvent finger, Touches.Act act)
    {
        if (SDL_GetTouchDeviceType(finger.touchID) != SDL_TouchDeviceType.SDL_TOUCH_DEVICE_DIRECT) return;
        var (width, height) = Window.Size;
        Touches.Note((int)finger.fingerID, act, Screen.FromWindow(new(finger.x * width, finger.y * height), height), Moment(finger.timestamp));
    }

    /// <summary>The left button is the first finger.</summary>
    static Vector2 Place(SDL_Window* window, float x, float y) =>
        Screen.FromWindow(new Vector2(x, y) * SDL_GetWindowPixelDensity(window), Window.Size.Height);

    /// <summary>Whatever is read now has happened since the last frame began. On Wayland the clock of events slowly falls behind.</summary>
    static double Moment(ulong timestamp) => Math.Max(Time.Clock.Seconds - (SDL_GetTicksNS() - timestamp) * 1e-9, Time.Real);

    static void Press(in SDL_KeyboardEvent pressed)
    {
        bool selects = (pressed.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0;
        // With Alt it writes a letter: on Windows AltGr is Ctrl and Alt, and A with it is a Polish ą.
        bool commands = (pressed.mod & (OperatingSystem.IsMacOS() ? SDL_Keymod.SDL_KMOD_GUI : SDL_Keymod.SDL_KMOD_CTRL)) != 0
            && (pressed.mod & (SDL_Keymod.SDL_KMOD_ALT | SDL_Keymod.SDL_KMOD_MODE)) == 0;
        KeyCode? key = pressed.key switch
        {
            SDL_Keycode.SDLK_ESCAPE when !pressed.repeat => KeyCode.Back,
            SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER when !pressed.repeat => KeyCode.Enter,
            SDL_Keycode.SDLK_BACKSPACE => KeyCode.Erase,
            SDL_Keycode.SDLK_DELETE => KeyCode.Delete,
            SDL_Keycode.SDLK_LEFT => KeyCode.Left,
            SDL_Keycode.SDLK_RIGHT => KeyCode.Right,
            SDL_Keycode.SDLK_HOME => KeyCode.Home,
            SDL_Keycode.SDLK_END => KeyCode.End,
            SDL_Keycode.SDLK_A when commands => KeyCode.SelectAll,
            SDL_Keycode.SDLK_C when commands => KeyCode.Copy,
            SDL_Keycode.SDLK_X when commands => KeyCode.Cut,
            SDL_Keycode.SDLK_V when commands => KeyCode.Paste,
            _ => null,
        };
        if (key is { } known) Keys.Press(known, selects);
    }
}
