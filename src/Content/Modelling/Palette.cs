namespace Content.Modelling;

/// <summary>The toy colours. Clear and friendly, never fully saturated, so that light and shade keep room.</summary>
public static class Palette
{
    public const int
        Red = 0xE8372F, DeepRed = 0xB5202E, Coral = 0xFF7059, Orange = 0xFF8B1F, Amber = 0xFFAE1F, Yellow = 0xFFD02E,
        Lime = 0xA4DC3C, Green = 0x45B649, Mint = 0x74E0B8, Teal = 0x16A5A0,
        Sky = 0x55C4F5, Blue = 0x2F7CEB, Navy = 0x2B3E94, Violet = 0x8D55E3, Pink = 0xFF6DAE, Rose = 0xFFB5CE,
        Cream = 0xFFF0D2, White = 0xF8F6F2, Silver = 0xD3DAE4, Grey = 0x8B94A8, Ink = 0x2C2438,
        Wood = 0xD2924E, Peach = 0xFFCBA0, Bread = 0xE9A750, Gold = 0xFFC02C;
}
