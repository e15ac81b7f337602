using Brasswick.gRPC;
using Brasswick.SpecData.Velmo;
using Content.Icons;
using Engine;
using Radu.Velmo.V1;
using Zanth.Module;
using SpecType = Radu.Velmo.V1.SpecType;

namespace KR315.gRPC.Velmo;

// From the first question to the server until the player's goods are there.
public sealed partial class GrpcManager
{
    /// <summary>The server has not answered at this start, and the game goes on with what the device knows.</summary>
    internal bool StartsAlone { get; private set; }

    /// <summary>The whole way in; false when the player could not be let in.</summary>
    public async Task<bool> InitializeAsync()
    {
        await ((Task)Address).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
        if (!Initialize()) return false;
        var end = ShutdownCancellationToken; // a restart may begin the next session meanwhile, and that one has its own way in
        RegisterEvent();
        if (await CheckVersion() is not { } version || end.IsCancellationRequested) return false;
        LogManager.loading_progress(2);
        if (!await CheckSpecData(version.Data?.SpecVersion ?? 0) || end.IsCancellationRequested) return false;
        LogManager.loading_progress(3);
        await CheckLanguageData(version.Data?.LanguageVersion ?? 0, end);
        if (end.IsCancellationRequested) return false;
        LogManager.loading_progress(4);
        SpecDataManager.Inst.Initialize();
        LogManager.loading_progress(5);
        if (!await LetIn() || end.IsCancellationRequested) return false;
        LogManager.loading_progress(6);
        await PlayerInventoryListAllAsync(false);
        LogManager.loading_progress(7);
        return true;
    }

    /// <summary>
    /// Asks the server whether this version of the game may play. Only who has nothing on this device to play with waits until it answers.
    /// </summary>
    public override async Task<CheckVersionResponse?> CheckVersion()
    {
        if (IsShutdown) return null;
        StartsAlone = false;
        SetServerSyncRequired(NetworkUtility.IsConnected() || !CanStartAlone);
        if (OwnServer.IsOutdated) await AskForUpdate(isOptional: CanStartAlone);
        else if (CanStartAlone && OwnServer.HasFailed) await PopupManager.ShowNotice($"{OwnServer.Fault!.Localize()}\n{AppPaths.Data}");
        var response = await Lobby.CheckVersionAsync();
        while (response.IsError)
        {
            if (CanStartAlone) SetServerSyncRequired(!(StartsAlone = true));
            else if (!SpecDataManager.Inst.IsInitialized) return null; // the game's own data is damaged: no waiting helps
            else if (OwnServer.Fault != null) return null; // the start says why
            else await TellOffline((int)response.Status.Code);
            if (IsShutdown) return null;
            response = await Lobby.CheckVersionAsync();
        }
        TimeSystem.Initialize(Time.Clock.UtcMilliseconds / 1000);

        if (response.Data is { IsUnderMaintenance: true })
            await AskForStore("Notice_Title", "Notice_Maintenance", "Common_Confirm", Emblems.Repair, isOptional: false);
        else if (response.Data?.UpdateStatus is CheckVersionUpdateStatus.UpdateStatusForce or CheckVersionUpdateStatus.UpdateStatusOptional)
            await AskForUpdate(response.Data.UpdateStatus == CheckVersionUpdateStatus.UpdateStatusOptional);
        return response;
    }

    static Task TellOffline(int code) => PopupManager.ShowNetworkErrorPopup("NetworkError_Desc_DataLoad".Localize(), code);

    Task AskForUpdate(bool isOptional) => AskForStore("Update_Title", "Update_Desc", "Update_Go", Emblems.Update, isOptional);

    /// <summary>Sends the player to the store's page of the game. Only an optional question can be closed.</summary>
    async Task AskForStore(string title, string text, string button, string picture, bool isOptional)
    {
        await Ask(title.Localize(), text.Localize(), (button.Localize(), GoToStore), isOptional ? ("Common_Cancel".Localize(), CloseQuestion) : null);
        PopupManager.GetPopup<PopupCommon>()?.ShowPicture(picture);
        await PopupManager.Closed(ePopupType.COMMON);
    }

    /// <summary>Asks with the client's own prompt, with one button or two. All texts are keys.</summary>
    /// <param name="retryNumber">The answer that leads to the store, by its button's place.</param>
    public async Task ShowPopupPermanently(int retryNumber, string message, params string[] buttonNames)
    {
        int answer = await (buttonNames switch
        {
            [var only] => Popup.ShowMessage(message, only),
            [var first, var second] => Popup.ShowMessage(message, first, second),
            _ => throw new ArgumentException("The prompt has one button or two.", nameof(buttonNames)),
        });
        if (answer == retryNumber) GoToStore();
    }

    /// <summary>A game that is in no store yet has a page that says so.</summary>
    public static void GoToStore()
    {
        if (InAppReview.StoreHost == "") GamePages.Open(GamePages.Update);
        else InAppReview.ReviewException();
    }

    /// <summary>Takes the newer of the server's and the game's own design data; the server's when they are equally old.</summary>
    async Task<bool> CheckSpecData(uint version)
    {
        var own = SpecDataResourceLoader.GetSpecGameVersion(SpecEnvironment.Prod, SpecEnvironmentUtil.AutoPlatform);
        var isLoaded = own <= version && await Spec.GetSpecDataAsync(SpecType.Game, version) is { Length: > 0 } tables && SpecDataManager.Inst.Load(tables);
        if (!isLoaded)
        {
            // The server reckons with the version that it is told, so an older one is as right as the newest.
            version = own;
            if (!SpecDataManager.Inst.Load(SpecDataResourceLoader.GetSpecGame(SpecEnvironment.Prod, SpecEnvironmentUtil.AutoPlatform) ?? "")) return false;
        }
        Spec.SetCurrentGameSpecVersion(version);
        return true;
    }

    async Task CheckLanguageData(uint version, CancellationToken end)
    {
        var own = SpecDataResourceLoader.GetSpecLanguageVersion(SpecEnvironment.Prod);
        var texts = own <= version ? await Spec.GetSpecDataAsync(SpecType.Language, version) : "";
        if (end.IsCancellationRequested) return; // the tables may be gone with the session
        if (texts == "") texts = SpecDataResourceLoader.GetSpecLanguage(SpecEnvironment.Prod) ?? "";
        // What the first screen was made with makes room: of two texts with one key the older would stay.
        SpecDataManager.Inst.Dispose();
        SpecDataManager.Inst.InitSpecData();
        SpecDataManager.Inst.InitLocalizeData(texts);
    }

    /// <summary>Who came with another player's account is a guest still, and goes on as one when the question about it is answered so.</summary>
    async Task<bool> LetIn()
    {
        if (await Authenticate(AuthPlatform.Unspecified) != null) return true;
        if (AccountRefusal == (uint)AuthErrorCode.AuthInactiveUser)
        {
            await Wait.NextFrame(); // the offer to restore it is on its way
            await PopupManager.Closed(ePopupType.ACCOUNT_RESTORE);
            return false;
        }
        if (!IsDuplicateLogin) return false;
        await PopupManager.Closed(ePopupType.COMMON);
        return !IsShutdown;
    }

    /// <summary>Loads the whole inventory, however long it takes.</summary>
    /// <param name="isForce">Asks the server in any case.</param>
    public async Task<bool> PlayerInventoryListAllAsync(bool isForce)
    {
        uint[] currencies = [.. Facade.Spec.Tables.ServerItem.All.Where(item => item.IsUnique == "Currency").Select(item => (uint)item.ItemId)];
        var delay = new RetryDelay();
        while ((await PlayerInventory.ListAllAsync(currencies, isForce)).IsError) await delay.Wait(ShutdownCancellationToken);
        for (var i = 0; i < 3; i++) await Wait.EndOfFrame(ShutdownCancellationToken);
        return true;
    }

    internal static async Task Ask(string title, string text, (string Label, Action Act) yes, (string Label, Action Act)? no)
    {
        if (await PopupManager.Show<PopupCommon>() is { } popup)
            popup.SetData(title, text, (true, yes.Label, yes.Act), (no != null, no?.Label ?? "", no?.Act));
    }

    static void CloseQuestion() => PopupManager.Hide(ePopupType.COMMON);
}
