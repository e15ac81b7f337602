using System.Security.Cryptography;
using System.Text;
using Brasswick.Auth;

namespace Brasswick.Analytics.Feature;

/// <summary>Signs what goes to the collector. The digest only marks where a report comes from; it keeps nothing secret.</summary>
static class Crypto
{
    /// <summary>The record with its digest. What is signed is what is sent, letter for letter.</summary>
    public static string GetCryptoJson(string record) => $$"""{"hash":"{{GetHash(record)}}","data":{{record}}}""";

    public static string GetHash(string text) =>
        Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(BwzAuth.Settings.CollectorSecret + text)));
}
