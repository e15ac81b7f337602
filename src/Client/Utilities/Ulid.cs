using System.Security.Cryptography;
using Engine;

namespace Brasswick.gRPC;

/// <summary>Makes identifiers whose texts sort by the time of their making.</summary>
public static class Ulid
{
    const string Base32Chars = "0123456789ABCDEFGHJKMNPQRSTVWXYZ";
    const int TimeLength = 10;

    /// <summary>The last ordered id: its milliseconds, and in the low 16 bits its number within them.</summary>
    static long _lastOrder;

    public static string NewUlid() => string.Create(26, 0, static (chars, _) => GeneratorDefaultUlid(chars));

    /// <summary>The id of an inventory row that the server does not know yet. It begins with 1, which no server id does.</summary>
    public static string NewClientInventoryId() => string.Create(26, 0, static (chars, _) =>
    {
        GeneratorDefaultUlid(chars);
        chars[0] = '1';
    });

    /// <summary>
    /// The id of a call that changes the inventory. Stored calls are sent again in the order of their ids, so no id sorts before
    /// an earlier one, even when the player has set the device's clock back in between.
    /// </summary>
    public static string NewOrderedUlid() => string.Create(30, NextOrder(), static (chars, order) =>
    {
        EncodeTimestamp(order >> 16, chars);
        for (var digit = 0; digit < 4; digit++) chars[TimeLength + digit] = Base32Chars[(int)(order >> (12 - 4 * digit)) & 15];
        EncodeRandom(chars[14..]);
    });

    /// <summary>Lets the next ordered ids sort behind one that an earlier run has left in the store.</summary>
    internal static void ContinueAfter(string orderedId)
    {
        if (orderedId.Length != 30) return;
        var order = 0L;
        for (var i = 0; i < 14; i++) order = (order << (i < TimeLength ? 5 : 4)) | (long)Math.Max(Base32Chars.IndexOf(orderedId[i]), 0);
        _lastOrder = Math.Max(_lastOrder, order);
    }

    public static void GeneratorDefaultUlid(Span<char> ulidChars)
    {
        if (ulidChars.Length != 26) throw new ArgumentException("ulidChars 길이는 26이어야 합니다.");
        EncodeTimestamp(Time.Clock.UtcMilliseconds, ulidChars);
        EncodeRandom(ulidChars[TimeLength..]);
    }

    public static void EncodeTimestamp(long milliseconds, Span<char> chars)
    {
        for (var i = TimeLength - 1; i >= 0; i--, milliseconds >>= 5) chars[i] = Base32Chars[(int)(milliseconds & 31)];
    }

    public static void EncodeRandom(ReadOnlySpan<byte> bytes, Span<char> chars)
    {
        int bits = 0, waiting = 0, next = 0;
        foreach (var value in bytes)
        {
            bits = (bits << 8) | value;
            for (waiting += 8; waiting >= 5; waiting -= 5) chars[next++] = Base32Chars[(bits >> (waiting - 5)) & 31];
        }
        if (waiting > 0) chars[next] = Base32Chars[(bits << (5 - waiting)) & 31];
    }

    static void EncodeRandom(Span<char> chars)
    {
        Span<byte> bytes = stackalloc byte[10];
        RandomNumberGenerator.Fill(bytes);
        EncodeRandom(bytes, chars);
    }

    static long NextOrder()
    {
        while (true)
        {
            var last = Interlocked.Read(ref _lastOrder);
            var next = Math.Max(Time.Clock.UtcMilliseconds << 16, last + 1);
            if (Interlocked.CompareExchange(ref _lastOrder, next, last) == last) return next;
        }
    }
}
