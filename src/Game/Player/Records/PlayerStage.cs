using Brasswick.gRPC;
using KR315.gRPC.Velmo;
using MessagePack;

namespace Vov;

/// <summary>How far the player has come, and how the last tries went.</summary>
[MessagePackObject(AllowPrivate = true)]
public sealed partial class PlayerStage : IPlayerDataBase
{
    /// <summary>The highest stage cleared; 0: none yet.</summary>
    [Key("_clearedStage")] public int ClearedStage { get; private set; }
    /// <summary>Stages lost since the last clear.</summary>
    [Key("_failStackCount")] public int FailStackCount { get; private set; }
    /// <summary>Stages lost since the last clear or the start of the program, whichever came later.</summary>
    [Key("_failStackCountThisSession")] public int FailStackCountThisSession { get; private set; }
    /// <summary>A stage has begun and not ended. Found so at a start, the program was closed in the middle of it.</summary>
    [Key("_isInPlaying")] public bool IsInPlaying { get; private set; }
    /// <summary>Losing the stage that is played costs a heart.</summary>
    [Key("_isUseHeartInPlaying")] public bool IsUseHeartInPlaying { get; private set; }

    /// <summary>The last stage there is.</summary>
    [IgnoreMember] public int MaxStage => Facade.Spec.StageInfo.All[^1].stage_id;

    /// <summary>The stage to play next. The last one can be played again and again.</summary>
    [IgnoreMember] public int NextStage => Math.Clamp(ClearedStage + 1, 1, MaxStage);

    /// <summary>The last clear was of a new stage. It is not for those who play the last one again.</summary>
    [IgnoreMember] public bool HasAdvanced { get; private set; }

    public void StartPlaying(bool isUseHeart) { (IsInPlaying, IsUseHeartInPlaying) = (true, isUseHeart); Save(); }

    /// <summary>The stage has ended without a result.</summary>
    public void StopPlaying() { (IsInPlaying, IsUseHeartInPlaying) = (false, false); Save(); }

    public bool FailStage()
    {
        FailStackCount++;
        FailStackCountThisSession++;
        (IsInPlaying, IsUseHeartInPlaying) = (false, false);
        Save();
        return true;
    }

    /// <summary>Notes a stage won. False when the player had come that far before.</summary>
    public bool TrySetClearedStage(int stage)
    {
        HasAdvanced = ClearedStage < stage;
        ClearedStage = Math.Max(ClearedStage, stage);
        (FailStackCount, FailStackCountThisSession) = (0, 0);
        (IsInPlaying, IsUseHeartInPlaying) = (false, false);
        Save();
        return HasAdvanced;
    }

    public void ResetFailStackCountThisSession() { FailStackCountThisSession = 0; Save(); }

    /// <summary>Takes over the server's word on the stage reached, unless it has yet to hear of clears made without it.</summary>
    public async Task SyncServerStage()
    {
        if (!NetworkUtility.IsConnected()) return;
        var response = await GrpcManager.Instance.MainStage.CurrentStageAsync();
        if (response.IsError) return;
        var cleared = (int)response.StageId - 1;
        if (cleared < ClearedStage && GrpcManager.Instance.StoredCount > 0) return;
        ClearedStage = cleared;
        Save();
    }

    static void Save() => PDManager.RequestSave(eUserData.Stage);
}
