namespace Content.Props;

/// <summary>Makes props on worker threads, each once, and keeps them in the folder when there is one.</summary>
public sealed class PropWorkshop(string? folder = null)
{
    readonly RecipeCache cache = new(folder, "props");
    readonly Dictionary<int, Task<PropModel>> models = [];

    public Task<PropModel> Get(int number)
    {
        lock (models)
        {
            if (models.TryGetValue(number, out var model)) return model;
            return models[number] = Task.Run(() => Fetch(PropCatalogue.Get(number)));
        }
    }

    public Task<PropModel[]> Get(IEnumerable<int> numbers) => Task.WhenAll(numbers.Select(Get).ToArray());

    /// <summary>Deletes what earlier builds have left in the folder.</summary>
    public void RemoveOldEditions() => cache.RemoveOldEditions();

    PropModel Fetch(PropKind kind) =>
        cache.Get($"{kind.Number}.toy", () => PropModel.Of(kind), PropModel.Read, (model, writer) => model.Write(writer));
}
