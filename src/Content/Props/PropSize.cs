namespace Content.Props;

/// <summary>How large a prop lies on the field.</summary>
public enum PropSize { S, M, L }
