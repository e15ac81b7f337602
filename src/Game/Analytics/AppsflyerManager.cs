using Engine;

/// <summary>Tells the campaigns which of their players stay.</summary>
public static class AppsflyerManager
{
    /// <summary>A player has come back so many days after the first start.</summary>
    public static void SendRetentionEvent(int day) => Recorder.Attribution.Send($"bw_retention_d{day}");
}
