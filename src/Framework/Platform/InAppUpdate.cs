using System.Collections;
using Engine;

namespace Zanth.Module;

/// <summary>Brings the game up to date through the store: at once while the player waits, or in the background.</summary>
public sealed class InAppUpdate : Component
{
    /// <summary>An update that the player waits for is under way; one that was refused is not.</summary>
    public bool IsValidImmediateUpdate { get; private set; }

    /// <summary>An update is being fetched in the background.</summary>
    public bool IsValidFlexibleUpdate { get; private set; }

    /// <summary>How much of it is there, 0 to 1.</summary>
    public float FlexibleUpdateProgress { get; private set; }

    public void CheckImmediateUpdate() => StartRoutine(CheckForImmediateUpdate());
    public void CheckFlexibleUpdate() => StartRoutine(CheckForFlexibleUpdate());

    IEnumerator CheckForImmediateUpdate()
    {
        var asked = StoreUpdate.Ask();
        yield return asked;
        switch (asked.GetAwaiter().GetResult())
        {
            case UpdateState.InProgress: yield return StartFlexibleUpdate(); break;
            case UpdateState.Available: yield return StartImmediateUpdate(); break;
            default: IsValidImmediateUpdate = false; break;
        }
    }

    IEnumerator CheckForFlexibleUpdate()
    {
        var asked = StoreUpdate.Ask();
        yield return asked;
        if (asked.GetAwaiter().GetResult() == UpdateState.Available) yield return StartFlexibleUpdate();
        else IsValidFlexibleUpdate = false;
    }

    IEnumerator StartImmediateUpdate()
    {
        IsValidImmediateUpdate = true;
        yield return End(StoreUpdate.Download());
        IsValidImmediateUpdate = false;
    }

    /// <summary>A download that fails leaves nothing behind; the next check begins anew.</summary>
    IEnumerator StartFlexibleUpdate()
    {
        (IsValidFlexibleUpdate, FlexibleUpdateProgress) = (true, 0);
        var download = StoreUpdate.Download(share => FlexibleUpdateProgress = share);
        yield return End(download);
        if (download.IsCompletedSuccessfully) yield return StoreUpdate.Install();
        else FlexibleUpdateProgress = 0;
        IsValidFlexibleUpdate = false;
    }

    /// <summary>Waits for a download, also for one that fails: awaited itself, it would end the routine.</summary>
    static IEnumerator End(Task download)
    {
        yield return Wait.Until(() => download.IsCompleted);
        if (download.Exception is { } failure) Log.Warning(failure.GetBaseException().Message);
    }
}
