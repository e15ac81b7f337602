using Radu.Velmo.V1;

namespace Protocol.Tests;

public sealed class InventoryFlowTests
{
    /// <summary>Entries are written as item:change:after; `+` is granted, `-` is spent.</summary>
    [Theory]
    [InlineData("", "", true)]
    [InlineData("+1:5:9 +2:1:1 -3:1:0", "-3:1:0 +2:1:1 +1:5:9", true)]
    [InlineData("+1:1:1 +1:1:1 +2:1:1", "+1:1:1 +2:1:1 +1:1:1", true)]
    [InlineData("+1:1:1 +1:1:1 +2:1:1", "+1:1:1 +2:1:1 +2:1:1", false)]
    [InlineData("+1:1:1", "+1:1:1 +1:1:1", false)]
    [InlineData("+1:5:9", "-1:5:9", false)]
    [InlineData("+1:5:9 -2:1:1", "+1:5:9 -2:1:2", false)]
    [InlineData("+1:5:9", "+1:5:10", false)]
    [InlineData("+1:5:9", "+1:4:9", false)]
    [InlineData("+1:5:9", "+2:5:9", false)]
    public void Flows_are_equal_when_they_pay_and_cost_the_same(string predicted, string answered, bool equal)
    {
        var (client, server) = (Flow(predicted), Flow(answered));
        // Everything else may differ.
        (server.Id, server.RequestId, server.CreatedAt) = ("flow", "call", "2024-01-01T00:00:00Z");
        server.Changes.Add(new InventoryChange { ItemId = 1, Metadata = "{}" });
        Assert.Equal(equal, client.IsEssentiallyEqual(server));
        Assert.Equal(equal, server.IsEssentiallyEqual(client));
    }

    static BaseInventoryFlowData Flow(string entries)
    {
        var flow = new BaseInventoryFlowData();
        foreach (var entry in entries.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var row = entry[1..].Split(':').Select(uint.Parse).ToArray();
            var (id, item, change, after) = (Guid.NewGuid().ToString(), row[0], row[1], row[2]);
            if (entry[0] == '+') flow.Rewards.Add(new InventoryReward { Id = id, ItemId = item, ChangeCount = change, AfterCount = after });
            else flow.Consumes.Add(new InventoryConsume { Id = id, ItemId = item, ChangeCount = change, AfterCount = after });
        }
        return flow;
    }

    [Fact]
    public void Nothing_and_other_messages_are_never_equal()
    {
        Assert.False(new BaseInventoryFlowData().IsEssentiallyEqual(null));
        Assert.False(new BaseInventoryFlowData().IsEssentiallyEqual(new InventoryReward()));
        var status = new ResponseStatus();
        Assert.False(((Brasswick.gRPC.IGrpcMessage)status).IsEssentiallyEqual(status));
    }

    [Fact]
    public void Changes_compare_by_row_not_by_text()
    {
        var comparer = BaseInventoryFlowData.InventoryChangeComparer.Instance;
        var change = new InventoryChange { Id = "row", ItemId = 1, Metadata = "a" };
        Assert.True(comparer.Equals(change, new InventoryChange { Id = "row", ItemId = 1, Metadata = "b" }));
        Assert.False(comparer.Equals(change, new InventoryChange { Id = "Row", ItemId = 1, Metadata = "a" }));
        Assert.False(comparer.Equals(null, null));
    }
}
