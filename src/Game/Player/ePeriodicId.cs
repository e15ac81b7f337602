namespace Dunnick.Common;

/// <summary>What an advert pays a limited number of times a day.</summary>
public enum ePeriodicId
{
    None = 0,
    AdContinue = 1,
    AdLevelBox = 2,
    AdHeart = 3,
}
