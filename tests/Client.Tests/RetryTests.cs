using Engine;

/// <summary>Asking again until an answer is accepted.</summary>
public class RetryTests : EngineTest
{
    [Fact]
    public async Task The_pauses_grow_up_to_five_seconds()
    {
        List<double> asked = [];
        var errors = 0;
        var start = Time.Real;
        var answer = RetryUtil.RetryRequestWithEmptyString((one, two) =>
        {
            asked.Add(Time.Real - start);
            return Task.FromResult(asked.Count == 7 ? one + two : asked.Count % 2 == 0 ? null : "");
        }, "a", "b", () => errors++);
        for (int i = 0; i < 200 && !answer.IsCompleted; i++) Frame(.1);
        Assert.Equal("ab", await answer);
        Assert.Equal([1, 1.5, 2.25, 3.375, 5, 5], asked.Zip(asked.Skip(1), (a, b) => b - a), (a, b) => b - a is > -.001 and < .101);
        Assert.Equal(6, errors);
    }

    [Fact]
    public async Task An_accepted_answer_comes_at_once_and_a_failure_ends_the_asking()
    {
        Assert.Equal("yes", await RetryUtil.RetryRequestWithNull(() => Task.FromResult<string?>("yes")));
        var asked = 0;
        var answer = RetryUtil.RetryRequestWithNull<string>(() => ++asked == 1 ? Task.FromResult<string?>(null) : throw new IOException("gone"));
        for (int i = 0; i < 30; i++) Frame(.1);
        Assert.IsType<IOException>(answer.Exception!.InnerException);
        Assert.Equal(2, asked);
    }
}
