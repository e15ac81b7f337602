namespace Brasswick.SpecData.Velmo;

/// <summary>A row of a design table.</summary>
public interface ISheetData;
