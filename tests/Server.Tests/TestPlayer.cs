using System.Text;
using System.Text.Json;
using Brasswick.gRPC;

namespace Server.Tests;

/// <summary>A player who reckons every result beforehand, as the game does, and notes where the server disagrees.</summary>
sealed class TestPlayer
{
    static int requests;

    readonly TestServer server;
    readonly Dictionary<int, (string Id, ItemState State)> inventory = [];

    TestPlayer(TestServer server, string account) => (this.server, Account) = (server, account);

    public string Account { get; }
    public string Device { get; set; } = "device";
    public AuthenticateData Session { get; private set; } = new();
    public DesignTables Tables { get; set; } = TestServer.Tables;
    public List<string> Mismatches { get; } = [];

    /// <summary>The client's clock; it follows the server's unless a test sets it.</summary>
    public uint? Clock { get; set; }
    public uint Now => Clock ?? server.Now;

    public uint this[eItem item] => inventory[(int)item].State.Count;

    public T Record<T>(eItem item) where T : class, new() => Metadata.Read<T>(inventory[(int)item].State.Metadata);

    public static async Task<TestPlayer> New(TestServer server, string? account = null)
    {
        var player = new TestPlayer(server, account ?? Guid.NewGuid().ToString());
        await player.SignIn();
        return player;
    }

    /// <summary>A player who brings an older save along.</summary>
    public static async Task<TestPlayer> Returning(TestServer server, uint cleared, uint gold = 0)
    {
        var player = await New(server);
        await player.Do(player.Stage.ClearAsync, new MainStageClearRequest { StageId = cleared }, changes => changes.Grant((int)eItem.GOLD, 50));
        if (gold > 0)
            await player.Do(
                player.Cheat.EarnCurrencyAsync, new EarnCurrencyRequest { ItemNeeds = { new ItemNeed { ItemId = (uint)eItem.GOLD, ItemCount = gold } } },
                changes => changes.Grant((int)eItem.GOLD, gold));
        await player.Do(player.Inventory.DiffAsync, new PlayerInventoryDiffRequest());
        return player;
    }

    public async Task SignIn()
    {
        var answer = await Ask(Auth.AuthenticateAsync, new AuthenticateRequest { AuthPlatformList = { Guest(Account) } });
        Assert.Equal(200u, answer.Status!.Code);
        Session = answer.Data;
        await Read();
    }

    /// <summary>Reads the whole inventory, page by page.</summary>
    public async Task Read()
    {
        inventory.Clear();
        PlayerInventoryListResponse page;
        uint next = 0;
        do
        {
            page = await Ask(Inventory.ListAsync, new PlayerInventoryListRequest { Pagination = new PaginationInfo { Page = next++, Limit = 20 } });
            foreach (var row in page.ItemList) inventory.Add((int)row.ItemId, (row.Id, new ItemState(row.Count, row.Metadata)));
        }
        while (page.Meta.CurrentPage < page.Meta.TotalPage);
    }

    /// <summary>Makes a call and, when it works, does to the inventory what was expected of it.</summary>
    public async Task<TResponse> Do<TRequest, TResponse>(
        Func<TRequest, CallOptions, AsyncUnaryCall<TResponse>> method, TRequest request, Action<InventoryChanges>? expected = null, string? requestId = null)
        where TResponse : IGrpcMessageResponse
    {
        var changes = new InventoryChanges(Tables, item => inventory.TryGetValue(item, out var row) ? row.State : null, Now);
        expected?.Invoke(changes);
        var flow = changes.ToFlow();
        var touched = flow.Rewards.Concat(flow.Consumes).Select(line => line.ItemId).Concat(flow.Changes.Select(change => change.ItemId)).Distinct();
        var answer = await method(request, Options(requestId ?? NewRequest(), touched));
        if (answer.IsError) return answer;
        if (!answer.InventoryFlow!.IsEssentiallyEqual(Told(flow)))
            Mismatches.Add($"{typeof(TRequest).Name} {request}: expected {Told(flow)}, got {answer.InventoryFlow}");
        foreach (var line in flow.Rewards.Concat(flow.Consumes)) Set(line.ItemId, state => state with { Count = line.After });
        foreach (var change in flow.Changes) Set(change.ItemId, state => state with { Metadata = change.Metadata });
        return answer;
    }

    /// <summary>Makes a call whose result only the server knows, and takes it over.</summary>
    public async Task<TResponse> Await<TRequest, TResponse>(Func<TRequest, CallOptions, AsyncUnaryCall<TResponse>> method, TRequest request)
        where TResponse : IGrpcMessageResponse
    {
        var answer = await method(request, Options(NewRequest()));
        foreach (var line in answer.InventoryFlow!.Rewards) Set((int)line.ItemId, state => state with { Count = line.AfterCount });
        foreach (var line in answer.InventoryFlow.Consumes) Set((int)line.ItemId, state => state with { Count = line.AfterCount });
        foreach (var change in answer.InventoryFlow.Changes) Set((int)change.ItemId, state => state with { Metadata = change.Metadata });
        return answer;
    }

    /// <summary>Makes a call that changes nothing.</summary>
    public async Task<TResponse> Ask<TRequest, TResponse>(Func<TRequest, CallOptions, AsyncUnaryCall<TResponse>> method, TRequest request) =>
        await method(request, Options(requestId: null));

    /// <summary>Both sides hold the same, texts included, and never disagreed.</summary>
    public async Task AssertAgreement()
    {
        Assert.Empty(Mismatches);
        var own = inventory.ToDictionary(row => row.Key, row => row.Value.State);
        await Read();
        Assert.Equal(own.OrderBy(row => row.Key), inventory.ToDictionary(row => row.Key, row => row.Value.State).OrderBy(row => row.Key));
    }

    public CallOptions Options(string? requestId, IEnumerable<int>? touched = null)
    {
        var headers = new Grpc.Core.Metadata
        {
            { "session-id", Session.SessionId }, { "device-id", Device }, { "version", "1.0.0" },
            { "sync-manifest", Base64(new { t = Now, sv = TestServer.Design.Version }) },
        };
        if (requestId is not null) headers.Add("request-id", requestId);
        if (touched is not null) headers.Add("new-inventory-info", Base64(touched.Select(item => new { id = inventory[item].Id, itemId = item })));
        return new CallOptions(headers, DateTime.UtcNow.AddSeconds(20));
    }

    /// <summary>What the game sends when its store has sold a product.</summary>
    public ShopPurchaseWithIapRequest Payment(string shop, string order) => new()
    {
        Id = shop,
        Store = 1,
        OrderId = order,
        CurrencyPrice = "1.99",
        CurrencyCode = "USD",
        Receipt = new StoreReceipt(order, Tables.ServerShop[shop]!.ProductId, Now, "token").Sign(server.Server.ReceiptKey.Span),
    };

    public static AuthData Guest(string id) => new() { Platform = AuthPlatform.Guest, AuthId = id };

    public static string NewRequest() => $"request-{Interlocked.Increment(ref requests):D22}";

    public AuthService.AuthServiceClient Auth => new(server.Channel);
    public PlayerService.PlayerServiceClient Player => new(server.Channel);
    public PlayerInventoryService.PlayerInventoryServiceClient Inventory => new(server.Channel);
    public InventoryFlowService.InventoryFlowServiceClient Flows => new(server.Channel);
    public MainStageService.MainStageServiceClient Stage => new(server.Channel);
    public TimeBasedItemService.TimeBasedItemServiceClient Time => new(server.Channel);
    public AttendanceService.AttendanceServiceClient Attendance => new(server.Channel);
    public ShopService.ShopServiceClient Shop => new(server.Channel);
    public SeasonEventService.SeasonEventServiceClient Season => new(server.Channel);
    public SeasonPassService.SeasonPassServiceClient Pass => new(server.Channel);
    public CompetitionService.CompetitionServiceClient Competition => new(server.Channel);
    public RaceService.RaceServiceClient Race => new(server.Channel);
    public JetpackFlyingService.JetpackFlyingServiceClient Jetpack => new(server.Channel);
    public CheatService.CheatServiceClient Cheat => new(server.Channel);

    void Set(int item, Func<ItemState, ItemState> change) => inventory[item] = (inventory[item].Id, change(inventory[item].State));

    static string Base64(object value) => Convert.ToBase64String(Encoding.UTF8.GetBytes(JsonSerializer.Serialize(value)));

    static BaseInventoryFlowData Told(InventoryFlow flow) => new()
    {
        Rewards = { flow.Rewards.Select(line => new InventoryReward { ItemId = (uint)line.ItemId, ChangeCount = line.Change, AfterCount = line.After }) },
        Consumes = { flow.Consumes.Select(line => new InventoryConsume { ItemId = (uint)line.ItemId, ChangeCount = line.Change, AfterCount = line.After }) },
    };
}
