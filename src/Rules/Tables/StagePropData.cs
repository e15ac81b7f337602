/// <summary>One kind of prop of a stage and how many of it lie on the field.</summary>
public sealed class StagePropData(PropType propType, int propCount)
{
    public PropType propType { get; } = propType;
    public int propCount { get; } = propCount;
}
