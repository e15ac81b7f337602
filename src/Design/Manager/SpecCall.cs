/// <summary>Short access to the options.</summary>
public static class SpecCall
{
    /// <summary>The option's value, 0 when it has no row.</summary>
    public static double Option(eOption option) => SpecDataManager.Inst.GetOption(option, 0);
}
