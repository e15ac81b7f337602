using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// On Windows a message belongs to an icon beside the clock. Both stay there until the player comes back to the window or the program ends.
/// </summary>
static unsafe partial class TrayIcon
{
    enum Act { Add, Change, Remove }

    /// <summary>The system calls it NOTIFYICONDATAW.</summary>
    [StructLayout(LayoutKind.Sequential)]
    struct Data
    {
        public int Size;
        public nint Window;
        public int Id, Parts, Callback;
        public nint Icon;
        public fixed char Tip[128];
        public int State, StateMask;
        public fixed char Text[256];
        public int Version;
        public fixed char Title[64];
        public int Look;
        public Guid Guid;
        public nint LargeIcon;
    }

    static TrayIcon()
    {
        Application.PauseChanged += _ => Send(Act.Remove, new());
        Application.Quitting += () => Send(Act.Remove, new());
    }

    public static void Say(string title, string text)
    {
        const int icon = 2, tip = 4, message = 16, getIcon = 0x7F;
        var data = new Data { Parts = icon | tip | message, Icon = SendMessage(Window.Handle, getIcon, 0, 0) };
        Write(Host.Options.Title, new(data.Tip, 128));
        Write(title, new(data.Title, 64));
        Write(text, new(data.Text, 256));
        if (!Send(Act.Add, data)) Send(Act.Change, data); // an earlier message is still there
    }

    /// <summary>The zero behind the text is there already, and has to stay.</summary>
    static void Write(string text, Span<char> place) => text.AsSpan(0, Math.Min(text.Length, place.Length - 1)).CopyTo(place);

    static bool Send(Act act, Data data)
    {
        data.Size = sizeof(Data);
        data.Window = Window.Handle;
        return Notify(act, &data) != 0;
    }

    [LibraryImport("shell32", EntryPoint = "Shell_NotifyIconW")]
    private static partial int Notify(Act act, Data* data);

    [LibraryImport("user32", EntryPoint = "SendMessageW")]
    private static partial nint SendMessage(nint window, int message, nint first, nint second);
}
