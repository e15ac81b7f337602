using System.Text.RegularExpressions;
using Brasswick.BadWordFilter;
using Design.Rules;

/// <summary>Which names a player may take.</summary>
public class NicknameTests
{
    static readonly WordFilter english = new(["English"]);

    [Theory]
    [InlineData("a", eNickNameValid.MinLength)]
    [InlineData("마", eNickNameValid.MinLength)]
    [InlineData("ab", eNickNameValid.Valid)]
    [InlineData("abcdefghijklm", eNickNameValid.MaxLength)]
    [InlineData("가나다라마바사아자차카타", eNickNameValid.Valid)]
    [InlineData("a_b", eNickNameValid.Valid)]
    [InlineData("a b", eNickNameValid.ContainSpecialWord)]
    [InlineData("Zoé", eNickNameValid.ContainSpecialWord)]
    [InlineData("xAdMiNx", eNickNameValid.ContainBadWord)]
    [InlineData("dogma", eNickNameValid.ContainBadWord)]
    [InlineData("shit_head", eNickNameValid.ContainBadWord)]
    [InlineData("Player_123", eNickNameValid.Valid)]
    [InlineData("Player_124", eNickNameValid.Blocked)]
    [InlineData("Player_", eNickNameValid.Blocked)]
    [InlineData("player_5", eNickNameValid.Valid)]
    public void The_first_rule_broken_decides(string name, eNickNameValid expected) => Assert.Equal(expected, NicknameRules.Check(name, 123,
        text => english.Contains(text) || Regex.IsMatch(text, NicknameRules.ReservedWords, RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)));

    [Fact]
    public void Bad_words_count_alone_where_words_are_spaced_and_anywhere_else()
    {
        Assert.False(english.Contains("classic"));
        Assert.True(english.Contains("kiss my ass!"));
        Assert.False(english.Contains("말씹기"));
        Assert.True(new WordFilter(["Korean"]).Contains("말씹기"));
        Assert.True(new WordFilter(["Norwegian Bokmål"]).Contains("faen"));
        Assert.False(new WordFilter(["ChineseTraditional", "Greek"]).Contains("smith"));
        Assert.Equal("what an *** at ***************", english.Mask("what an ass at www.example.org"));
    }
}
