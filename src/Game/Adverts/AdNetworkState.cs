/// <summary>How an advert ended.</summary>
enum AdNetworkState
{
    Closed,

    /// <summary>There was none to show.</summary>
    Failed,

    /// <summary>Watched for as long as the reward asks.</summary>
    Rewarded,
}
