using Brasswick.SpecData.Velmo;

namespace Server;

/// <summary>One version of the design data: the tables and the texts, each as JSON.</summary>
public sealed record DesignDocument(uint Version, string Tables, string Texts)
{
    /// <summary>Reads the data that come with the game.</summary>
    public static DesignDocument Shipped(string database)
    {
        var (version, tables, texts) = SpecDatabase.Read(database);
        return new DesignDocument(version, tables, texts);
    }
}
