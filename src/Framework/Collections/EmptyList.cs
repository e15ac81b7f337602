/// <summary>One shared empty list for each kind of element; nobody writes to it.</summary>
public static class EmptyList<T>
{
    static readonly List<T> Instance = [];

    public static List<T> Empty() => Instance;
}
