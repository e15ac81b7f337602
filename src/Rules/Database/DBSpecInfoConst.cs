namespace Brasswick.SpecData.Velmo;

/// <summary>The names inside the shipped design database, and its own.</summary>
public static class DBSpecInfoConst
{
    public const string DBSpecFileName = "specdata";
    public const string CollectionSpecName = "specinfo";
    public const string CollectionLevelName = "levelinfo";
}
