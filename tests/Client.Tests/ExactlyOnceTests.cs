using Engine;
using Server;

namespace Client.Tests;

/// <summary>Never is a coin lost or doubled, online or offline.</summary>
public sealed class ExactlyOnceTests : ClientTest
{
    const string EarnCurrency = "CheatService/EarnCurrency";

    [Theory]
    [InlineData(true, "")]
    [InlineData(true, "answer lost")]
    [InlineData(true, "request lost")]
    [InlineData(true, "server gone")]
    [InlineData(false, "answer lost")]
    [InlineData(false, "server gone")]
    public void Whatever_happens_on_the_way_a_call_is_paid_once_and_its_caller_answered(bool isPredicted, string trouble)
    {
        Enter(patience: 0.3);
        Manager.Questions.Answer = 1; // yes, once more
        var before = Amount(eItem.GOLD);
        if (trouble == "server gone") StopServer();
        else if (trouble != "") Backend.Faults.Add(EarnCurrency, trouble == "answer lost" ? FaultEffect.DropAnswer : FaultEffect.DropRequest);

        var call = isPredicted ? Earn(eItem.GOLD, 7) : EarnAwaited(eItem.GOLD, 7);
        Assert.Equal(before + (isPredicted ? 7u : 0), Amount(eItem.GOLD));
        for (int i = 0; i < 100; i++) Frame(0.002);
        if (trouble == "server gone") StartServer();

        // Who waits for the server hears in time that it can't be reached, and sees later what has come of the call.
        var response = Run(call);
        Assert.True(response.IsError ? !isPredicted : response.InventoryFlow.Rewards.Single().AfterCount == before + 7);
        Settle();
        Assert.Equal(before + 7, Amount(eItem.GOLD));
        // A call that was carried out is found, not sent again.
        Assert.Single(Backend.Log.Records, record => record.Rpc == EarnCurrency && record.Fault != nameof(FaultEffect.DropRequest));
        AssertAgreement();
    }

    [Fact]
    public void Calls_made_offline_survive_the_program_and_arrive_once_and_in_order()
    {
        Enter();
        Network.IsCutOff = true;
        for (uint i = 1; i <= 10; i++)
        {
            _ = Earn(eItem.GOLD, 1000 + i);
            _ = Continue();
        }
        _ = Save("{\"last\":true}");
        for (int i = 0; i < 100; i++) Frame();
        Thread.Sleep(50);
        var ids = Manager.OfflineStorageSystem.GetItemIds().ToArray();
        Assert.Equal(21, ids.Length);

        Kill();
        Clock.Advance(5 * 3600);
        Enter();
        Settle();
        Assert.Equal(ids, Backend.Log.Records.Where(record => record.Flow != null && ids.Contains(record.RequestId)).Select(record => record.RequestId));
        Assert.Equal(0, Manager.OfflineStorageSystem.GetCount());
        Assert.Equal("{\"last\":true}", Manager.PlayerInventory.Get((uint)eItem.USER_DATA_INFO, false)!.Metadata);
        AssertAgreement();
    }

    [Fact]
    public void Mixed_calls_through_outages_end_in_agreement() => CallThroughOutages(2_000);

    [Fact(Explicit = true)]
    public void Ten_thousand_mixed_calls_through_outages_end_in_agreement() => CallThroughOutages(10_000);

    void CallThroughOutages(int calls)
    {
        var dice = new Random(1);
        eItem[] items = [eItem.GOLD, eItem.HEART, eItem.BOOST_TIMEUP, eItem.WINNING_STREAK];
        var waiting = new List<Task>();
        Enter(patience: 0.2);
        for (int call = 0; call < calls; call++)
        {
            var item = items[dice.Next(items.Length)];
            waiting.Add(dice.Next(12) switch
            {
                < 6 => Earn(item, (uint)dice.Next(1, 300)),
                < 9 when Amount(eItem.GOLD) >= Amounts.ContinuePrice(Server.Tests.TestServer.Tables) => Continue(),
                < 11 => Save($"{{\"call\":{call}}}"),
                _ => EarnAwaited(item, 1),
            });
            switch (dice.Next(1000))
            {
                case < 6:
                    Backend.Faults.Add("*", dice.Next(2) == 0 ? FaultEffect.DropAnswer : FaultEffect.DropRequest);
                    break;
                case < 8:
                    StopServer();
                    for (int i = 0; i < 50; i++) Frame(0.002);
                    StartServer();
                    break;
                case < 12:
                    Network.IsCutOff = !Network.IsCutOff;
                    break;
                case < 14:
                    Kill();
                    waiting.Clear();
                    Enter(patience: 0.2);
                    break;
            }
            // Now and then the player is faster than the server.
            if (!Network.IsCutOff && dice.Next(30) == 0) Settle();
        }
        Network.IsCutOff = false;
        AssertAgreement();
        Until(() => waiting.TrueForAll(task => task.IsCompleted));
    }
}
