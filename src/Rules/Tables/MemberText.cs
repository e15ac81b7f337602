/// <summary>Reads texts that name a member of an enumeration by its name or its number.</summary>
static class MemberText
{
    /// <summary>Nothing for a text that stands for no member.</summary>
    public static T? Find<T>(string text) where T : struct, Enum =>
        Enum.TryParse<T>(text, out var value) && Enum.IsDefined(value) && (text == value.ToString() || text == value.ToString("D")) ? value : null;

    public static T Parse<T>(string text) where T : struct, Enum =>
        Find<T>(text) ?? throw new FormatException($"\"{text}\" is no {typeof(T).Name}");
}
