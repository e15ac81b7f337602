using Engine;

namespace Game.Tests.Session;

/// <summary>What the player sees at once is what the server comes to later.</summary>
public sealed class PredictionTests : SessionTest
{
    static readonly int calls = int.Parse(Environment.GetEnvironmentVariable("RANDOM_CALLS") ?? "600");

    [Fact]
    public void Any_mixture_of_calls_with_hours_offline_ends_in_agreement()
    {
        var dice = new Random(1);
        var player = new RandomPlayer(seed: 1);
        Enter();
        for (var call = 0; call < calls; call++)
        {
            player.Act();
            if (dice.Next(10) == 0) Clock.Advance(dice.Next(3000));
            if (dice.Next(50) == 0) Network.IsCutOff = !Network.IsCutOff;
            if (dice.Next(200) == 0) Clock.Advance(dice.Next(3, 12) * 3600);
            if (!Network.IsCutOff && dice.Next(20) == 0) Settle();
        }
        Network.IsCutOff = false;
        AssertAgreement();
        Assert.Equal(0, Manager.MismatchCount);
        Assert.DoesNotContain(Backend.Log.Records, record => record.Code is not (200 or 0));
    }
}
