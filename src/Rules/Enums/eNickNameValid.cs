/// <summary>The answer of the nickname check.</summary>
public enum eNickNameValid
{
    Valid = 0,
    ContainBadWord = 1,
    ContainSpecialWord = 2,
    MinLength = 3,
    MaxLength = 4,
    Blocked = 5,
}
