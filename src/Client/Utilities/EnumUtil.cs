using System.Runtime.CompilerServices;

namespace Brasswick.gRPC;

/// <summary>Tests on enumerations of 32 bits.</summary>
public static class EnumUtil
{
    /// <summary>Whether both share a bit; not every bit of the flag has to be set.</summary>
    public static bool HasFlag2<T>(this T value, T flag) where T : struct, Enum =>
        (Unsafe.BitCast<T, int>(value) & Unsafe.BitCast<T, int>(flag)) != 0;
}
