namespace Content.Interface;

/// <summary>Plain signs for small buttons and locked cells. Anything larger than 100 units deserves an icon.</summary>
public enum Sign
{
    Check, Cross, Plus, Minus, Pause, Play, Back, Forward, Up, Down, Menu, Info, Question, Exclamation, Lock, Again, Sound, Mute, Home,
    Pencil, Copy, Infinity, Skip,
}
