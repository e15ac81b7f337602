using Brasswick.gRPC;
using KR315.gRPC.Velmo;
using Radu.Velmo.V1;

namespace Client.Tests;

/// <summary>The game's part of the client, as small as it can be.</summary>
sealed class TestManager(int port) : GrpcManagerBase
{
    public GrpcCheatService Cheat { get; private set; } = null!;
    public GrpcMainStageService MainStage { get; private set; } = null!;

    public TestHandler Handler { get; } = new();
    public TestPopup Questions { get; } = new();

    /// <summary>How often the game had to start anew.</summary>
    public int Restarts { get; private set; }

    /// <summary>Real seconds for an answer.</summary>
    public double Patience { get; init; } = 30;

    public Wire? Wire { get; init; }

    public override bool Initialize()
    {
        Handler.SetGrpcManager(this);
        StartUp(Parameters());
        return true;
    }

    public GrpcInitializeParam Parameters() => new()
    {
        Url = "127.0.0.1",
        Port = port,
        BundleVersion = "1.2.3",
        Store = StoreMap.GooglePlay,
        Deadline = Patience,
        GrpcResponseHandler = Handler,
        GrpcMessageParser = new GrpcMessageParser(),
        GrpcResponseStatusCode = new GrpcResponseStatusCodeCore(),
        GrpcPopup = Questions,
        Interceptors = Wire == null ? null : [Wire],
    };

    public void Start(GrpcInitializeParam parameters) => StartUp(parameters);

    public override Task<CheckVersionResponse?> CheckVersion() => throw new NotSupportedException();

    public override void MoveToSplash() => Restarts++;

    public void RequireSync(bool isRequired) => SetServerSyncRequired(isRequired);
}

[GrpcService(typeof(CheatService.CheatServiceClient))]
sealed class GrpcCheatService : GrpcCheatServiceCore
{
    public new Task<EarnCurrencyResponse> EarnCurrencyAsync(EarnCurrencyRequest request, IGrpcMessageResponse? prediction) =>
        base.EarnCurrencyAsync(request, prediction);
}

[GrpcService(typeof(MainStageService.MainStageServiceClient))]
sealed class GrpcMainStageService : GrpcMainStageServiceCore
{
    public new Task<MainStageExtraTryResponse> ExtraTryAsync(MainStageExtraTryRequest request, IGrpcMessageResponse? prediction) =>
        base.ExtraTryAsync(request, prediction);

    public Task<MainStageExtraTryResponse> ContinueAsync(bool waits) => waits
        ? PredictAndWait(new MainStageExtraTryRequest(), ExtraTryAsync, Pay)
        : Predict(new MainStageExtraTryRequest(), ExtraTryAsync, Pay);

    public static void Pay(InventoryChanges changes) => changes.Take((int)eItem.GOLD, Amounts.ContinuePrice(SpecDataManager.Inst.Tables));
}

/// <summary>Remembers what the client has told the game.</summary>
sealed class TestHandler : GrpcResponseHandlerCore
{
    public List<ClientErrorCode> ClientErrors { get; } = [];

    protected override void OnHandleSuccess(long serviceIdentifier, string methodName, uint timestamp)
    {
    }

    protected override Task HandleClientException(ClientErrorCode errorCode)
    {
        ClientErrors.Add(errorCode);
        return base.HandleClientException(errorCode);
    }
}

/// <summary>Answers every question at once, and remembers it.</summary>
sealed class TestPopup : IGrpcPopup
{
    public List<string> Asked { get; } = [];

    public int Answer { get; set; }

    public bool Fails { get; set; }

    public Task<int> ShowMessage(string message, string buttonName) => Ask($"{message}: {buttonName}");

    public Task<int> ShowMessage(string message, string buttonName0, string buttonName1) => Ask($"{message}: {buttonName0}, {buttonName1}");

    Task<int> Ask(string question)
    {
        Asked.Add(question);
        return Fails ? throw new InvalidOperationException("No popup can be shown.") : Task.FromResult(Answer);
    }
}
