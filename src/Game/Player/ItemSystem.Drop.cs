using Engine;
using Zanth.Module;

// Rewards that burst out in the middle of the lobby and fly to their counters.
public sealed partial class ItemSystem
{
    const float PageTurn = .3f, Interval = .1f;

    static readonly Phase game = new();
    static int showings;

    /// <summary>A reward is on its way: whatever else the lobby wants to show waits.</summary>
    public static bool IsShowingReward => showings > 0;

    /// <summary>Turns the lobby to its home page; false when it shows that already. The lobby sets it.</summary>
    public static Func<bool>? GoHome { get; set; }

    /// <summary>Shows what the player has got. The counters, frozen beforehand, go on as soon as the first piece lands.</summary>
    public static async Task ShowLobbyDropReward(RewardBundle bundle, bool isChangeTab)
    {
        if (Facade.IsGameStart)
        {
            UICurrencyView.Unlock();
            return;
        }
        var token = game.Token;
        var flights = new List<List<DroppedItem>>();
        showings++;
        try
        {
            using (new LockedShow("LobbyDropReward")) await Burst();
            await Wait.Until(() => flights.TrueForAll(flight => flight.TrueForAll(IsDone)), token);
        }
        finally
        {
            showings--;
            if (flights.Count == 0) UICurrencyView.Unlock();
        }

        // Until the large pieces are gone. The player may go on while coins still fly.
        async Task Burst()
        {
            if (isChangeTab && GoHome?.Invoke() == true) await Wait.Seconds(PageTurn, token);
            foreach (var (reward, start) in AmountRewardBundle(bundle).rewards.Zip(StartPoints()))
            {
                flights.Add(Drop(reward, start));
                await Wait.Seconds(Interval, token);
            }
            await Wait.Until(() => flights.TrueForAll(flight => flight.Take(1).All(IsDone)), token);
        }

        static bool IsDone(DroppedItem item) => item.IsDone;
    }

    static IEnumerable<Transform> StartPoints() =>
        ObjectReference.TryGetReference<Transform>(eObjectRefType.LOBBY_DROPITEM_CENTER, out var centre) ? centre!.Children : [];

    static List<DroppedItem> Drop(RewardData reward, Transform start)
    {
        var isBoost = reward.Spec is { MainType: eItemMainType.BUFF_INF or eItemMainType.BUFF_MULT };
        var amount = isBoost ? reward.Spec!.arg_a * reward.Amount : reward.Amount;
        return DroppedItemManager.CreateFloatingHeavy(reward.Type, amount, true, start, onComplete: Land, isTimeAmount: isBoost);

        static void Land()
        {
            UICurrencyView.Unlock();
            FeedBackManager.HapticLobbyClick();
        }
    }
}
