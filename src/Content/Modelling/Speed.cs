using System.Runtime.CompilerServices;

namespace Content.Modelling;

static class Speed
{
    /// <summary>
    /// For what runs once per point. A stage's props are made within half a second, long before the runtime would find out by itself
    /// that these methods are worth optimising; without it the first stage takes three times as long.
    /// </summary>
    public const MethodImplOptions Hot = MethodImplOptions.AggressiveOptimization;
}
