using System.Globalization;
using System.Security.Cryptography;

namespace Engine;

/// <summary>How a sign-in has ended.</summary>
public enum SignInEnd { Success, Failed, NoBrowser }

/// <summary>
/// Accounts at other companies. The person at this machine gets one of each, made up at the first sign-in; its id stays the same in all data folders
/// and cannot be guessed.
/// </summary>
public static class SignIn
{
    const string Accept = "Sign in", Cancel = "Cancel", NoBrowser = "NoBrowser";

    static readonly JsonFile<Dictionary<string, string>> accounts = new("accounts.json", () => AppPaths.User);

    /// <summary>How sign-ins end: "Sign in", Cancel or NoBrowser.</summary>
    public static StandIn Answers { get; } = new(Accept, Cancel, NoBrowser);

    /// <summary>The account that was made up for a company; null before the first sign-in.</summary>
    internal static string? AccountAt(string company) => accounts.Value.GetValueOrDefault(company);

    /// <summary>Asks the player to sign in with the company of this name. The account comes with success only.</summary>
    public static async Task<(SignInEnd End, string? Account)> With(string company)
    {
        string title = string.Format(CultureInfo.InvariantCulture, StandIn.Translate("Sign in with {0}"), company);
        string answer = await Answers.Ask(title, "This is a test account. It stays yours on this computer.", Accept, Cancel);
        if (answer != Accept) return (answer == NoBrowser ? SignInEnd.NoBrowser : SignInEnd.Failed, null);
        if (!accounts.Value.TryGetValue(company, out string? account))
        {
            account = accounts.Value[company] = RandomNumberGenerator.GetHexString(32, lowercase: true);
            if (!accounts.Save())
            {
                accounts.Value.Remove(company);
                return (SignInEnd.Failed, null);
            }
        }
        return (SignInEnd.Success, account);
    }
}
