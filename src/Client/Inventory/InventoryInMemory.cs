using System.Diagnostics.CodeAnalysis;
using Brasswick.Utility;
using Design.Rules;
using Engine;

namespace Brasswick.gRPC;

/// <summary>What the player owns at this moment, in the order in which the rows came.</summary>
public sealed class InventoryInMemory : Singleton<InventoryInMemory>
{
    List<InventoryData> _inventoryDatas = [];
    bool _hasChanged;

    /// <summary>Amounts or their records have changed; told once, at the frame's end, however many there were.</summary>
    public Relay Changed { get; } = new();

    public IReadOnlyList<InventoryData> InventoryDatas => _inventoryDatas;

    /// <summary>A known row keeps its place and its item.</summary>
    public void InsertOrReplace(DBInventory row)
    {
        if (TryGetInventoryData(row.InventoryId, out var known)) (known.Count, known.Metadata) = (row.Count, row.Metadata);
        else _inventoryDatas.Add(new InventoryData(row));
        ReportChange();
    }

    /// <summary>Takes a whole new inventory at once: at no moment is it empty or half there.</summary>
    public void ReplaceAll(IEnumerable<DBInventory> rows)
    {
        _inventoryDatas = [.. rows.Select(row => new InventoryData(row))];
        ReportChange();
    }

    public bool TryGetInventoryData(string inventoryId, [NotNullWhen(true)] out InventoryData? data) =>
        (data = _inventoryDatas.Find(row => row.InventoryId == inventoryId)) != null;

    public bool TryGetInventoryData(uint itemId, [NotNullWhen(true)] out InventoryData? data) =>
        (data = _inventoryDatas.Find(row => row.ItemId == itemId)) != null;

    public bool ContainsInventoryData(string inventoryId) => TryGetInventoryData(inventoryId, out _);

    /// <summary>An item as the grant rules ask for it.</summary>
    public ItemState? GetState(int itemId) => TryGetInventoryData((uint)itemId, out var row) ? new ItemState(row.Count, row.Metadata) : null;

    public void Clear() => ReplaceAll([]);

    void ReportChange()
    {
        if (_hasChanged) return;
        _hasChanged = true;
        Report().RunAlone();

        async Task Report()
        {
            await Wait.EndOfFrame();
            _hasChanged = false;
            Changed.Dispatch();
        }
    }
}
