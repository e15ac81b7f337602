using System.Text.Json.Nodes;
using Brasswick.gRPC;
using Content.Interface;
using Engine;

/// <summary>
/// A counter of one item. It counts up or down when the amount changes. While a reward flies, all counters stand still; the first piece
/// that lands frees them.
/// </summary>
/// <param name="textCurrency">Where the number stands.</param>
public sealed class UICurrencyView(Label textCurrency, eItem type) : Component
{
    const float CountSeconds = .5f;

    static readonly Relay changed = new();
    static long goldOnTheWay, goldKeptBack;

    Func<string>? _suffixFunc;
    Tween? counting;
    bool _isInitialized;
    long _lastValue;
    long goal;

    static UICurrencyView() => StaticState.OnReset(() => (IsLock, goldOnTheWay, goldKeptBack) = (false, 0, 0));

    /// <summary>Scripts see the numbers as the player does.</summary>
    [StartHook(StartMoment.BeforeFirstScene)]
    static void Join() => Dump.Member("counters", () =>
    {
        var shown = new JsonObject();
        foreach (var counter in Scenes.FindAll<UICurrencyView>()) shown[$"{counter.Type}"] = counter._lastValue;
        return shown;
    });

    /// <summary>What the player has to spend, for every window that sells something for gold.</summary>
    public static Widget Purse(At place) => new Counter("Item_Gold", out var gold, place) { new UICurrencyView(gold, eItem.GOLD) };

    public static bool IsLock { get; private set; }

    /// <summary>Gold that the player owns already but is told of later. No counter shows it until then, whatever else lands.</summary>
    public static long GoldKeptBack
    {
        get => goldKeptBack;
        set
        {
            goldKeptBack = value;
            changed.Dispatch();
        }
    }

    public eItem Type { get; private set; } = type;

    /// <param name="goldOnTheWay">The player owns it already, but counters that appear now don't show it yet. It adds to what others have said.</param>
    public static void Lock(long goldOnTheWay = 0)
    {
        IsLock = true;
        UICurrencyView.goldOnTheWay += goldOnTheWay;
    }

    /// <summary>Freezes the counters until what is claimed lands in them. They go on at once when it can't be had, or when the claim fails.</summary>
    public static async Task<bool> LockFor(Func<Task<bool>> claim)
    {
        bool isClaimed = false;
        Lock();
        try { isClaimed = await claim(); }
        catch (Exception error) when (error is not OperationCanceledException) { Log.Exception(error); }
        finally
        {
            if (!isClaimed) Unlock();
        }
        return isClaimed;
    }

    public static void Unlock()
    {
        if (!IsLock) return;
        (IsLock, goldOnTheWay) = (false, 0);
        changed.Dispatch();
    }

    /// <summary>Shows another item with its picture, and a second text behind the number if there is one.</summary>
    public void ChangeTargetCurrency(eItem type, Func<string>? suffixFunc = null)
    {
        (Type, _suffixFunc, _isInitialized) = (type, suffixFunc, false);
        if (Object is Counter counter && Facade.Spec.ServerItem.Get(type) is { } item) counter.Symbol.Picture.Art = ArtCatalogue.Find(ItemLook.Of(item).Icon);
        UpdateText();
    }

    /// <summary>The first number is there at once, the next ones are counted.</summary>
    public void UpdateText()
    {
        long amount = ItemSystem.GetAmount(Type);
        if (Type == eItem.GOLD) amount = Math.Max(0, amount - goldOnTheWay - goldKeptBack);
        if (_isInitialized && (IsLock || amount == goal)) return;
        counting?.Stop();
        goal = amount;
        if (!_isInitialized)
        {
            _isInitialized = true;
            Write(amount);
            return;
        }
        if (Type == eItem.GOLD && _lastValue > amount) SoundManager.PlaySFX("sfx_coin_use");
        var start = _lastValue;
        counting = new Tween(Object, CountSeconds, null, part => Write(start + (long)((amount - start) * (double)part))).Real();
    }

    protected override void OnEnable()
    {
        if (!IsLock || goldOnTheWay + goldKeptBack > 0) _isInitialized = false;
        InventoryInMemory.Instance.Changed.Add(UpdateText, Life);
        changed.Add(UpdateText, Life);
        UpdateText();
    }

    void Write(long value)
    {
        _lastValue = value;
        textCurrency.Text = _suffixFunc == null ? $"{value}" : $"{value}/{_suffixFunc()}";
    }
}
