using System.Text.RegularExpressions;
using Engine;

/// <summary>Small operations on texts.</summary>
public static partial class StringExtension
{
    /// <summary>Gives the parts marked with &lt;&lt; and &gt;&gt; a colour.</summary>
    public static string InsertColor(this string inputString, Colour color) =>
        inputString.Replace("<<", $"<color={Utils.ToRGBHex(color)}>").Replace(">>", "</color>");

    /// <summary>The digits alone.</summary>
    public static string ExtractNumbers(this string input) => NoDigits().Replace(input, "");

    [GeneratedRegex("[^0-9]")]
    private static partial Regex NoDigits();
}
