using System.Security.Cryptography;

namespace Server.State;

/// <summary>Makes the ids of everything the server stores: 26 characters that sort by the time of their making.</summary>
sealed class Ids(ServerClock clock)
{
    const string Digits = "0123456789ABCDEFGHJKMNPQRSTVWXYZ";

    readonly Lock turn = new();
    UInt128 last;

    public string Next()
    {
        Span<byte> random = stackalloc byte[10];
        RandomNumberGenerator.Fill(random);
        var tail = UInt128.Zero;
        foreach (var part in random) tail = tail << 8 | part;

        lock (turn)
        {
            var id = (UInt128)(ulong)clock.Milliseconds << 80 | tail;
            // Within one millisecond, and when the clock was set back, the next id still sorts behind the last.
            last = id > last ? id : last + 1;
            return string.Create(26, last, (text, value) =>
            {
                for (var i = text.Length - 1; i >= 0; i--, value >>= 5) text[i] = Digits[(int)(value & 31)];
            });
        }
    }
}
