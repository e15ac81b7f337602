using Engine;
using Zanth.Module;
using Zanth.Utils;

/// <summary>Cancellation by owner and name.</summary>
public class TokenTests : EngineTest
{
    static Component Owner() => SceneObject.Create("owner").Transform;

    [Fact]
    public void A_name_keeps_its_source_until_it_is_refreshed_or_removed()
    {
        var first = TaskTokenSystem.CheckAndCreateCancellationToken("loop");
        var token = first.Token;
        Assert.Same(first, TaskTokenSystem.CheckAndCreateCancellationToken("loop"));
        var second = TaskTokenSystem.RefreshCancellationToken("loop");
        Assert.True(token.IsCancellationRequested);
        Assert.Same(second, TaskTokenSystem.CheckAndCreateCancellationToken("loop"));
        TaskTokenSystem.RemoveCancellationToken("loop");
        TaskTokenSystem.RemoveCancellationToken("loop");
        Assert.True(second.IsCancellationRequested);
    }

    [Fact]
    public void Owners_have_tokens_of_their_own_and_end_them_together()
    {
        var (one, other) = (Owner(), Owner());
        var tokens = new[] { one.GetTaskToken(), one.GetTaskToken("fade"), other.GetTaskToken("fade"), TaskTokenSystem.CheckAndCreateCancellationToken("fade").Token };
        Assert.Equal(tokens[0], one.GetTaskToken("default"));
        Assert.Equal(4, tokens.Distinct().Count());
        one.CancelAllTokensFor();
        one.CancelAllTokensFor();
        Assert.Equal([true, true, false, false], tokens.Select(token => token.IsCancellationRequested));
        TaskTokenSystem.CancelAllTasks();
        Assert.All(tokens, token => Assert.True(token.IsCancellationRequested));
        Assert.False(other.GetTaskToken("fade").IsCancellationRequested);
    }

    [Fact]
    public void Code_that_is_cancelled_may_ask_for_a_new_token_at_once()
    {
        var owner = Owner();
        CancellationToken renewed = default;
        owner.GetTaskToken().Register(() => renewed = owner.GetTaskToken());
        owner.CancelTask();
        Assert.True(renewed.CanBeCanceled);
        Assert.False(renewed.IsCancellationRequested);
        Assert.Equal(renewed, owner.GetTaskToken());
    }

    [Fact]
    public void A_dead_component_gets_a_token_that_never_cancels()
    {
        var owner = Owner();
        owner.Object.DestroyNow();
        Assert.False(owner.GetTaskToken().CanBeCanceled);
        Assert.False(owner.RefreshTaskToken("x").CanBeCanceled);
        owner.CancelTask();
    }
}
