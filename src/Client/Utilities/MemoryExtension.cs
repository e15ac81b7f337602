using System.Runtime.InteropServices;

namespace Brasswick.gRPC;

/// <summary>Blocks of bytes for callers that need an array.</summary>
public static class MemoryExtension
{
    public static byte[] ToMarshalArray(this Memory<byte> memory) => ToMarshalArray((ReadOnlyMemory<byte>)memory);

    /// <summary>The block's bytes; without copying when it is a whole array.</summary>
    public static byte[] ToMarshalArray(this ReadOnlyMemory<byte> memory) =>
        MemoryMarshal.TryGetArray(memory, out var segment) && segment.Array!.Length == memory.Length ? segment.Array : memory.ToArray();
}
