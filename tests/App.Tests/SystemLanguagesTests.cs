namespace App.Tests;

public sealed class SystemLanguagesTests
{
    [Theory]
    [InlineData("C.UTF-8", true)]
    [InlineData("de_DE.UTF-8", true)]
    [InlineData("sr_RS@latin", true)]
    [InlineData("\"en_US.UTF-8\"", false)]
    [InlineData("en_US:en", false)]
    [InlineData("UTF-8", false)]
    public void Only_names_that_end_the_program_count_as_none(string name, bool isLanguage) =>
        Assert.Equal(isLanguage, SystemLanguages.IsLanguage(name));
}
