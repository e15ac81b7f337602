using Engine;

namespace Brasswick.PlatformAuth;

/// <summary>How a sign-in has ended.</summary>
public enum EnumSignResult { SUCCESS, FAIL, FAIL_NOT_FOUND_BROWSER }

/// <summary>The companies at which players have accounts.</summary>
public enum EnumSocialPlatform { None, Google, Apple, Facebook }

/// <summary>An account at a company. Whoever knows its id can sign in with it: it is never logged.</summary>
public sealed record PlatformUserInfo(string UserId, EnumSocialPlatform SocialPlatform)
{
    public override string ToString() => $"{SocialPlatform}";
}

/// <summary>Signs the player in with an account elsewhere. The account comes with success only.</summary>
public static class BrasswickPlatformAuth
{
    const string Profile = "public_profile";

    public static Task<(EnumSignResult Result, PlatformUserInfo? Info)> GoogleSignIn() => With(EnumSocialPlatform.Google);
    public static Task<(EnumSignResult Result, PlatformUserInfo? Info)> AppleSignin() => With(EnumSocialPlatform.Apple);

    /// <summary>Asks anew also when the player is logged in there already: it may be somebody else's turn.</summary>
    public static async Task<(EnumSignResult Result, PlatformUserInfo? Info)> FacebookSignin(params IEnumerable<string> permissions)
    {
        FacebookSignOut();
        return await SocialNetwork.LogIn([.. permissions.Prepend(Profile).Distinct()]) && SocialNetwork.UserId is { Length: > 0 } user
            ? (EnumSignResult.SUCCESS, new(user, EnumSocialPlatform.Facebook))
            : (EnumSignResult.FAIL, null);
    }

    public static void FacebookSignOut()
    {
        if (SocialNetwork.IsLoggedIn) SocialNetwork.LogOut();
    }

    static async Task<(EnumSignResult, PlatformUserInfo?)> With(EnumSocialPlatform platform) => await SignIn.With($"{platform}") switch
    {
        (SignInEnd.Success, { Length: > 0 } account) => (EnumSignResult.SUCCESS, new(account, platform)),
        (SignInEnd.NoBrowser, _) => (EnumSignResult.FAIL_NOT_FOUND_BROWSER, null),
        _ => (EnumSignResult.FAIL, null),
    };
}
