using Engine;
using KR315.gRPC.Velmo;

namespace Dunnick.InGame.UI;

/// <summary>How many of a booster the player has, and whether it may be used now.</summary>
public sealed class UISlotBattleItem : Component
{
    const float Swell = 1.25f, SwellSeconds = .1f, UnlockSeconds = 1;

    public SceneObject goActive = null!, goLock = null!, goAmount = null!, goAdd = null!, goFree = null!, goTutorial = null!;
    public Label txtLock = null!, txtAmount = null!;

    BoosterKind kind = null!;
    bool isHeldBack;

    /// <summary>A use has been granted.</summary>
    public Relay OnClicked { get; } = new();

    public eItem Type => kind.Item;
    public bool IsLock => isHeldBack || !IsUnlocked;

    bool IsUnlocked => Facade.stage >= kind.UnlockStage;

    /// <summary>The first stage with a booster is there to try it out.</summary>
    public bool IsFree() => Facade.stage == kind.UnlockStage;

    public void Init(eItem type, CancellationToken life)
    {
        (kind, isHeldBack) = (BoosterKind.Of(type), false);
        txtAmount.Text = "";
        UpdateView();
        ItemSystem.AddListener(type, OnItemChanged, life);
    }

    public void Clear() => UIBattleItem.Count(Type, _ => 0);

    public void UpdateView()
    {
        OnItemChanged();
        (goActive.Active, goLock.Active) = (!IsLock, IsLock);
        txtLock.Text = $"Lv.{kind.UnlockStage}";
    }

    /// <summary>Holds the booster back, also after the stage that brings it.</summary>
    public void SetLock(bool isLock)
    {
        isHeldBack = isLock;
        UpdateView();
    }

    /// <summary>Frames the slot, which then lies above its neighbours.</summary>
    public void SetTutorialActive(bool isActive)
    {
        goTutorial.Active = isActive;
        if (isActive) Transform.MoveToFront();
    }

    public void PlayUnlockFx()
    {
        if (UIFxManager.Spawn(ePoolUi.FX_ItemShow, UnlockSeconds) is { } sparks) sparks.Position = ((UIRect)Transform).WorldCentre;
    }

    /// <summary>Shows this amount, until the player's own changes.</summary>
    public void SetAmountForce(uint amount)
    {
        (goAmount.Active, goAdd.Active) = (IsUnlocked && amount > 0, IsUnlocked && amount == 0);
        txtAmount.Text = $"{amount}";
    }

    void OnItemChanged()
    {
        uint amount = ItemSystem.GetAmount(Type);
        bool isNews = txtAmount.Text.Length > 0 && txtAmount.Text != $"{amount}";
        SetAmountForce(amount);
        goFree.Active = IsFree();
        if (IsFree()) goAmount.Active = goAdd.Active = false;
        if (isNews) new Sequence(this).Append(goAmount.Transform.ScaleTo(Swell, SwellSeconds)).Append(goAmount.Transform.ScaleTo(1, SwellSeconds));
    }

    /// <summary>Asks for a use. Who has none is offered some.</summary>
    public async Task OnClick()
    {
        if (UIBattleItem.IsLock) return;
        if (ItemSystem.GetAmount(Type) == 0)
        {
            if (await PopupManager.Show(ePopupType.LOBBY_BOOSTER_BUY) is IBoosterOffer offer) offer.SetData(kind.Offer);
            return;
        }
        if (!IsFree() && !await Pay()) return;
        UIBattleItem.Count(Type, uses => uses + 1);
        OnClicked.Dispatch();
    }

    /// <summary>False when that can't be; then the player has been told why.</summary>
    async Task<bool> Pay()
    {
        if (GrpcManager.Instance.MainStage is not { } server) return true; // a stage that is only shown has no player
        if (!ItemSystem.CatchResponse(await server.UseInGameItemAsync(Type, "", ""))) return false;
        InventoryUtils.SendItemAppEventSpent(
            Type, 1, "StageBoostUse", $"Stage_{Facade.stage}", eItemAppEventType.INGAME_ITEM, UIBattleItem.Total + 1);
        return true;
    }
}
