using System.Diagnostics.CodeAnalysis;
using Engine;

/// <summary>Copies for a moment's use.</summary>
public static class EnumerableExtensions
{
    /// <summary>A copy in a spare list, which goes back with <see cref="Temporary.Return{T}(List{T})"/>.</summary>
    [return: NotNullIfNotNull(nameof(source))]
    public static List<T>? ToListFromPool<T>(this IEnumerable<T>? source)
    {
        if (source is null) return null;
        var copy = Temporary.List<T>();
        try
        {
            copy.AddRange(source);
            return copy;
        }
        catch
        {
            Temporary.Return(copy);
            throw;
        }
    }
}
