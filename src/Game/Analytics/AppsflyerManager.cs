using Engine;

/// <summary>Tells the campaigns which of their players stay.</summary>
public static class AppsflyerManager
{
    /// <summary>A player has come back so many days after the first start.</summary>
    public static void SendRetentionEvent(int day) => Recorder.Attribution.Send($"bw_retention_d{day}");

    /// <summary>A player tries this stage for the first time.</summary>
    public static void SendStageStartEvent(int stage) => Recorder.Attribution.Send($"bw_stage_start_{stage}");
}
