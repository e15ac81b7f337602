using System.Text;

namespace Engine;

/// <summary>The few keys that the game knows, and typed text.</summary>
public static class Keys
{
    static readonly StringBuilder typed = new();
    static bool backWaiting, eraseWaiting, enterWaiting;

    /// <summary>The back key, Escape, went down in this frame.</summary>
    public static bool Back { get; private set; }
    public static bool Erase { get; private set; }
    public static bool Enter { get; private set; }

    /// <summary>Finished characters of this frame; the system's input method has already put them together.</summary>
    public static string Typed { get; private set; } = "";

    public static void PressBack() => backWaiting = true;
    public static void PressErase() => eraseWaiting = true;
    public static void PressEnter() => enterWaiting = true;
    public static void Type(string text) => typed.Append(text);

    internal static void Advance()
    {
        (Back, Erase, Enter) = (backWaiting, eraseWaiting, enterWaiting);
        backWaiting = eraseWaiting = enterWaiting = false;
        if (typed.Length == 0)
        {
            Typed = "";
            return;
        }
        Typed = typed.ToString();
        typed.Clear();
    }

    internal static void Reset()
    {
        backWaiting = eraseWaiting = enterWaiting = Back = Erase = Enter = false;
        typed.Clear();
        Typed = "";
    }
}
