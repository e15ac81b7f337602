namespace Brasswick.SpecData.Velmo;

/// <summary>Holds the design tables; <see cref="SpecDataManagerTables"/> gives each by name.</summary>
public interface ISpecDataManager
{
    /// <summary>Takes over a design document. When it can't be used, the reasons are logged and the tables stay as they were.</summary>
    bool Load(string json);

    /// <summary>Takes over the design document that came with the game.</summary>
    bool LoadFromResource();

    bool IsLoaded { get; }

    /// <summary>All tables of the last good document; empty ones before the first.</summary>
    DesignTables Tables { get; }
}
