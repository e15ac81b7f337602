using System.Buffers;
using System.Runtime.CompilerServices;

namespace Brasswick.gRPC;

/// <summary>Comparison of collections whose order has no meaning.</summary>
public static class CollectionExtension
{
    /// <summary>Whether both hold the same elements equally often. The comparer's hash is not used.</summary>
    public static bool AreEquivalent<T>(this ICollection<T> collection, ICollection<T> other, IEqualityComparer<T> comparer)
    {
        var left = collection.Count;
        if (left != other.Count) return false;

        var unmatched = ArrayPool<T>.Shared.Rent(left);
        try
        {
            collection.CopyTo(unmatched, 0);
            foreach (var item in other)
            {
                var match = 0;
                while (match < left && !comparer.Equals(unmatched[match], item)) match++;
                if (match == left) return false;
                unmatched[match] = unmatched[--left];
            }
            return true;
        }
        finally
        {
            ArrayPool<T>.Shared.Return(unmatched, RuntimeHelpers.IsReferenceOrContainsReferences<T>());
        }
    }
}
