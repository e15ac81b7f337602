using System.Reflection;
using LiteDB;

namespace Brasswick.gRPC;

/// <summary>Finds the collection of a record class.</summary>
public static class LiteDatabaseExtensions
{
    static readonly Dictionary<Type, string> CollectionNames = [];

    public static ILiteCollection<T> GetAutoMappedCollection<T>(this ILiteDatabase database) =>
        database.GetCollection<T>(GetCollectionName<T>(), BsonAutoId.ObjectId);

    internal static string GetCollectionName<T>()
    {
        lock (CollectionNames)
        {
            if (!CollectionNames.TryGetValue(typeof(T), out var name))
                CollectionNames[typeof(T)] = name = typeof(T).GetCustomAttribute<BsonCollectionAttribute>()?.Name ?? typeof(T).Name;
            return name;
        }
    }
}
