/// <summary>What can be endless or doubled for a while.</summary>
public enum eTimeBoostType
{
    INF_HEART = 1,
    INF_BOOST_TIME = 2,
    INF_BOOST_SIZE = 3,
    MULT_MILESTONE = 4,
    END = 999,
}
