using System.Collections.Concurrent;

namespace Content.Props;

/// <summary>Makes props on worker threads and keeps them in the folder when there is one. Who wants a prop that is just being made waits for it.</summary>
public sealed class PropWorkshop(string? folder = null)
{
    readonly RecipeCache cache = new(folder, "props");
    readonly ConcurrentDictionary<int, Lazy<Task<PropModel>>> atWork = [];

    public Task<PropModel> Get(int number) => atWork.GetOrAdd(number, _ => new(() => Background.Make(() => Make(number)))).Value;

    public Task<PropModel[]> Get(IEnumerable<int> numbers) => Task.WhenAll(numbers.Select(Get).ToArray());

    /// <summary>Deletes what has lain in the folder for long.</summary>
    public void RemoveOld() => cache.RemoveOld();

    PropModel Make(int number)
    {
        var kind = PropCatalogue.Get(number);
        try { return cache.Get($"{number}.toy", () => PropModel.Of(kind), PropModel.Read, (model, writer) => model.Write(writer)); }
        finally { atWork.TryRemove(number, out _); } // a finished model belongs to those who asked for it
    }
}
