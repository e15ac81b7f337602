/// <summary>Reads the fields that name a member of an enumeration by its name or its number.</summary>
internal static class MemberText
{
    public static T Parse<T>(string text) where T : struct, Enum =>
        Enum.TryParse<T>(text, out var value) && Enum.IsDefined(value) && (text == value.ToString() || text == value.ToString("D"))
            ? value
            : throw new FormatException($"\"{text}\" is no {typeof(T).Name}");
}
