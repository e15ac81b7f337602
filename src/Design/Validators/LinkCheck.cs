using Engine;

namespace Brasswick.SpecData.Velmo;

/// <summary>What the validators have in common: a link that is set must lead to a row.</summary>
static class LinkCheck
{
    public static bool Leads<T>(this ISpecData<int, T> target, int id, string message) where T : class =>
        id == 0 || target.Get(id) is not null || Report(string.Format(message, id));

    public static bool Leads<T>(this ISpecData<string, T> target, string id, string message) where T : class =>
        string.IsNullOrEmpty(id) || target.Get(id) is not null || Report(message + id);

    public static bool Leads<T>(this ISpecData<string, T> target, string[] ids, string message) where T : class =>
        ids.Count(id => !target.Leads(id, message)) == 0;

    static bool Report(string message)
    {
        Log.Error(message);
        return false;
    }
}
