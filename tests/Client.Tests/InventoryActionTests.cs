using Brasswick.gRPC;
using Radu.Velmo.V1;

namespace Client.Tests;

public sealed class InventoryActionTests : EngineTest
{
    readonly GrpcInventoryAction action = new();

    public InventoryActionTests()
    {
        InventoryInMemory.Instance.ReplaceAll([Row("a", 1, 10), Row("b", 2, 3), Row("c", 2, 50)]);

        static DBInventory Row(string id, uint item, uint count) => new() { InventoryId = id, ItemId = item, Count = count };
    }

    uint Count(string id) => InventoryInMemory.Instance.TryGetInventoryData(id, out var row) ? row.Count : 0;

    [Theory]
    [InlineData(5, 3, 2, 12)]
    [InlineData(20, 7, 13, 23)]
    [InlineData(5, 5, 0, 10)]
    [InlineData(2, 7, -5, 5)]
    [InlineData(0, 12, -12, 0)]
    public void What_is_given_and_taken_of_a_row_is_one_entry(uint given, uint taken, int change, uint after)
    {
        if (given > 0) action.AddReward(1u, given);
        action.AddConsume(1u, taken);
        var flow = action.ToLocalResponse<EarnCurrencyResponse>().InventoryFlow;
        Assert.Equal(change > 0 ? [((uint)change, after)] : [], flow.Rewards.Select(line => (line.ChangeCount, line.AfterCount)));
        Assert.Equal(change < 0 ? [((uint)-change, after)] : [], flow.Consumes.Select(line => (line.ChangeCount, line.AfterCount)));
        Assert.Equal(after, Count("a"));
    }

    [Fact]
    public void All_happens_or_nothing()
    {
        action.AddReward(1u, 5);
        action.AddConsume("b");
        InventoryInMemory.Instance.ReplaceAll([.. InventoryInMemory.Instance.InventoryDatas.Where(row => row.InventoryId != "b").Select(row => row.ToRow())]);
        Assert.Throws<InvalidOperationException>(() => action.ToLocalResponse<EarnCurrencyResponse>());
        Assert.Equal(10u, Count("a"));
        Assert.Throws<InvalidOperationException>(() => action.AddReward(9u, 1));
        Assert.Throws<InvalidOperationException>(() => action.AddConsume("nowhere"));
    }

    [Fact]
    public void Rows_of_their_own_and_texts_come_with_the_rest()
    {
        string[] made = [action.AddReward(7), action.AddReward(7)];
        action.AddReward(2u, 4);
        action.SetChange("b", 2, "{\"old\":1}");
        action.SetChange("b", 2, new { New = 2 });
        action.SetChange("", 8, "text");
        var flow = action.ToLocalResponse<EarnCurrencyResponse>().InventoryFlow;
        Assert.All(made, id => Assert.Matches("^1[0-9A-Z]{25}$", id));
        Assert.Equal([made[0], made[1], "b"], flow.Rewards.Select(reward => reward.Id));
        // The first row of an item is the one that counts.
        Assert.Equal((7u, 50u, 1u), (Count("b"), Count("c"), Count(made[1])));
        Assert.Equal(["{\"New\":2}", "text"], flow.Changes.Select(change => change.Metadata));
        Assert.Equal(0u, Count(flow.Changes[1].Id));
    }

    [Fact]
    public void A_diff_keeps_both_sides_and_touches_nothing()
    {
        using (GrpcInventoryAction.Pool.Get(out var pooled))
        {
            pooled.AddReward(1u, 5);
            pooled.AddConsume(1u, 3);
            var request = pooled.ToDiffRequest("save");
            Assert.Equal((5u, 3u, "save"), (request.Rewards.Single().Count, request.Consumes.Single().Count, request.Reason));
        }
        Assert.Equal(10u, Count("a"));
        using (GrpcInventoryAction.Pool.Get(out var next)) Assert.Empty(next.ToDiffRequest("").Rewards);
    }

    [Fact]
    public async Task A_listing_is_read_to_its_end()
    {
        var pages = new List<uint>();
        var rows = new List<string>();
        var all = await Read(3);
        Assert.Equal([0u, 1, 2], pages);
        Assert.Equal(["row 2", "row 0", "row 1"], all.ItemList.Select(row => row.Id));
        Assert.Equal(["row 0", "row 1", "row 2"], rows);

        var failed = await Read(3, broken: 1);
        Assert.True(failed.IsError);
        Assert.Equal(["row 0"], failed.ItemList.Select(row => row.Id));
        Assert.True((await Read(0)).IsError);

        Task<PlayerInventoryListResponse> Read(uint count, uint broken = 9) => InventoryPages.ReadAllAsync(
            page =>
            {
                pages.Add(page.Page);
                return Task.FromResult(page.Page == broken
                    ? ExceptionResponseUtility.GetResponse<PlayerInventoryListResponse>(ResponseStatusExceptionType.FailedToConnect)
                    : new PlayerInventoryListResponse
                    {
                        Status = new ResponseStatus { Code = 200 },
                        Meta = count == 0 ? null : new PaginationMeta { CurrentPage = page.Page + 1, TotalPage = count },
                        ItemList = { new PlayerInventoryInfo { Id = $"row {page.Page}" } },
                    });
            },
            response => response.Meta, response => response.ItemList, row => rows.Add(row.Id));
    }
}
