using System.Text;
using System.Text.RegularExpressions;

namespace Design.Rules;

/// <summary>Which names a player may take.</summary>
public static partial class NicknameRules
{
    public const int MinLength = 2;
    public const int MaxLength = 12;
    /// <summary>Begins the name that a player has before choosing one; only the own number may follow.</summary>
    public const string DefaultPrefix = "Player_";

    /// <summary>Titles of staff and words for hacking, which nobody may carry in a name.</summary>
    public const string ReservedWords =
        "운영자|고객센터|고객문의|고객지원|고객상담|일대일문의|문의담당|문의지원|운영팀|상담원|상담자|문의센터|helpservice|헬프서비스|마스터|고객만족|admin|담당자|" +
        "관리자|지엠|지앰|GM|쥐앰|쥐엠|해킹|핵|사이버수사대|해커|hacking|hack|라운지|운지|네이버|네이버라운지|GOD";

    /// <param name="nickname">The name to judge.</param>
    /// <param name="userId">The number of the player who wants it.</param>
    /// <param name="isBad">Whether a word list or a reserved word forbids a text.</param>
    public static eNickNameValid Check(string nickname, uint userId, Func<string, bool> isBad)
    {
        // A syllable of Hangul or a Han sign takes three bytes, so a single pair of them is long enough for a name.
        var bytes = Encoding.UTF8.GetByteCount(nickname);
        if (nickname.Length > MaxLength || bytes > 3 * MaxLength) return eNickNameValid.MaxLength;
        if (nickname.Length < MinLength && bytes < 3 * MinLength) return eNickNameValid.MinLength;
        if (ForeignSign().IsMatch(nickname)) return eNickNameValid.ContainSpecialWord;
        if (isBad(nickname)) return eNickNameValid.ContainBadWord;
        if (nickname.StartsWith(DefaultPrefix, StringComparison.Ordinal) && nickname != DefaultPrefix + userId) return eNickNameValid.Blocked;
        return eNickNameValid.Valid;
    }

    [GeneratedRegex("[^a-zA-Z0-9가-힣ぁ-ゔァ-ヴー々〆〤一-龥_]")]
    private static partial Regex ForeignSign();
}
