using Brasswick.SpecData.Velmo;
using LiteDB;

/// <summary>Opens the shipped design database; nothing when it can't be had.</summary>
public interface ISpecDbStreamingLoader
{
    ILiteCollection<DBSpecInfo>? GetSpecCollection(string password);
    ILiteCollection<DBLevelDataInfo>? GetLevelDataCollection(string password);
}
