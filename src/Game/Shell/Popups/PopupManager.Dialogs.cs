using Brasswick.gRPC;
using Content.Icons;
using Engine;

/// <summary>What everybody may need: a line to read, a refusal, and bad news from the network.</summary>
public sealed partial class PopupManager
{
    public static async Task ShowToast(string message) => (await ShowReady<PopupToast>()).SetData(message);

    /// <summary>Whether there is a way to the server, and the game's own is able to work.</summary>
    public static bool IsServerInReach => OwnServer.Fault == null && NetworkUtility.IsConnected();

    /// <summary>What to tell the player when no answer comes from there.</summary>
    public static string WhyNoAnswer => (OwnServer.Fault ?? "Toast_Internet_Connection").Localize();

    /// <summary>Whether the server is in reach, and when it is not so the player reads why. He should stay where he is then.</summary>
    public static bool CheckNetwork()
    {
        if (IsServerInReach) return true;
        ShowToast(WhyNoAnswer).RunAlone();
        return false;
    }

    /// <summary>A call has failed on its way. When the game's own server can't work, the player reads that and nothing of a network.</summary>
    public static Task TellLostCall(int code) => OwnServer.Fault is { } fault
        ? ShowToast(fault.Localize())
        : ShowNetworkErrorPopup("NetworkError_Desc".Localize(), code);

    /// <summary>Goes on when the player has read it.</summary>
    public static Task ShowNetworkErrorPopup(string message, int code)
    {
        // The first errors may come before there are any texts.
        var (title, confirm) = SpecDataManager.Inst.IsInitialized ? ("NetworkError_Title".Localize(), "Common_Confirm".Localize()) : ("Error", "OK");
        return Tell(title, $"{message}\n Code : {code}", confirm, Emblems.Offline);
    }

    /// <inheritdoc cref="ShowNetworkErrorPopup"/>
    public static Task ShowNotice(string message) => Tell("Notice_Title".Localize(), message, "Common_Confirm".Localize(), Emblems.Oops);

    static async Task Tell(string title, string message, string confirm, string picture)
    {
        var popup = await ShowReady<PopupCommon>();
        popup.SetData(title, message, (true, confirm, () => Hide(ePopupType.COMMON)), (false, "", null));
        popup.ShowPicture(picture);
        await Closed(ePopupType.COMMON);
    }

    /// <summary>Errors come in pairs, and the second must not fail because the first has only just asked for the dialog.</summary>
    static async Task<T> ShowReady<T>() where T : PopupBase
    {
        if (IsLock) throw new OperationCanceledException("The game begins anew, and nobody reads what is left of the old one.");
        await Wait.While(() => Inst._listCreatingPopup.Contains(TypeOf<T>()), Inst.Life);
        return await Show<T>() ?? throw new InvalidOperationException($"There is no {typeof(T).Name}.");
    }
}
