using Engine;

// Whoever closes the game in the middle of a stage has lost it.
public sealed partial class SplashManager
{
    async Task CheckQuitStageFail()
    {
        var record = PDManager.Data.Stage;
        try
        {
            if (record.IsInPlaying) await FailLeftStage(record.IsUseHeartInPlaying);
            await Wait.NextFrame(Life);
        }
        catch (Exception error) when (error is not OperationCanceledException) { Log.Exception(error); }
        IsCheckQuitStageFail = true;
    }

    /// <summary>When the server can't be told, the record stays as it is, and the next start tells it.</summary>
    static async Task FailLeftStage(bool useHeart)
    {
        var response = await Session.MainStage.FailAsync(useHeart, Facade.stage, "StageFail_ForceQuit", $"Stage_{Facade.stage}");
        if (response.IsError)
        {
            Log.Error($"The stage that was left could not be settled: {response.Status.Code}");
            return;
        }
        PDManager.Data.Stage.FailStage();
        AppEventHelper.SendAppEventStageEndForceQuit();
        ItemSystem.CatchInventoryFlowResponse(response.InventoryFlow);
        await BattleDataBase.DoAfaterFailStage(isSplash: true);
    }
}
