namespace Content.Props;

/// <summary>What a prop sounds like when it is touched or lands.</summary>
public enum PropTouch { Hard, Soft, Squeaky }
