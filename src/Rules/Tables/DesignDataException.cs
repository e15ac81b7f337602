/// <summary>A design document that cannot be used, with everything that is wrong in it.</summary>
public sealed class DesignDataException(IReadOnlyList<string> faults) : Exception(string.Join(Environment.NewLine, faults))
{
    /// <summary>One line each: table, row and reason.</summary>
    public IReadOnlyList<string> Faults { get; } = faults;
}
