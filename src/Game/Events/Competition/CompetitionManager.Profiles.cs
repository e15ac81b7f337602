using System.Numerics;
using Engine;

// Who the player runs against. The record keeps only seeds and numbers, from which the same faces come after every start.
public sealed partial class CompetitionManager
{
    const int Avatar = 1, Frame = 2;

    /// <summary>How far from the middle of their box players stand. Those with a picture of their own stand where they are seen.</summary>
    const float FarthestStand = 50, PictureStand = 15, PlayerStand = 30;

    /// <summary>A player of the run.</summary>
    public sealed class CompetitionProfile
    {
        public int ProfileId { get; init; }
        public int FrameId { get; init; }

        /// <summary>The wins after which this player is still in.</summary>
        public int ClearCount { get; init; }

        /// <summary>Names a picture from the network that is shown in place of the avatar; empty for none.</summary>
        public string ProfileSourceId { get; set; } = "";

        /// <summary>Distance from the middle of a box.</summary>
        public Vector2 Position { get; set; }

        public void ShowIn(ProfileView view)
        {
            if (ProfileSourceId.Length > 0) view.SetFacebookProfile(ProfileSourceId, FrameId).RunAlone();
            else view.SetData(ProfileId, FrameId);
        }
    }

    /// <summary>All opponents, those who drop out first at the front.</summary>
    public List<CompetitionProfile> Profiles { get; } = [];

    /// <summary>All opponents by the wins that they survive.</summary>
    public Dictionary<int, List<CompetitionProfile>> DicProfilesByStage { get; } = [];

    /// <summary>False when the record has not as many steps as the game.</summary>
    public bool MakeProfiles()
    {
        ForgetProfiles();
        var left = Record.OpponentCountPerStage;
        if (left.Count != WinsNeeded)
        {
            Log.Error("CompetitionManager.MakeProfiles() : countPerStage.Count != SpecCall.Option(eOption.COMPETITION_WIN_AMOUNT_FOR_COMPLETE)");
            return false;
        }
        int[] avatars = [.. Pictures(Avatar).Where(id => id != Facade.FACEBOOK_PROFILE_AVATAR_ID)];
        int[] frames = [.. Pictures(Frame)];
        for (int i = 1, step = 0; i <= PlayerCount; i++)
        {
            if (step < left.Count && i > PlayerCount - left[step]) step++;
            var profile = new CompetitionProfile
            {
                ProfileId = Face(Utils.RandomPickSeed(avatars, Record.ProfileSeed + i)), FrameId = Utils.RandomPickSeed(frames, Record.FrameSeed + i),
                ClearCount = step, Position = Stand(FarthestStand),
            };
            Profiles.Add(profile);
            if (!DicProfilesByStage.TryGetValue(step, out var group)) DicProfilesByStage[step] = group = [];
            group.Add(profile);
        }
        var lasting = DicProfilesByStage.OrderByDescending(group => group.Key).SelectMany(group => group.Value);
        foreach (var (profile, picture) in lasting.Zip(Record.ProfileSourceIds))
            (profile.ProfileSourceId, profile.Position) = (picture, Stand(PictureStand));
        return true;

        // Nobody else wears the player's own face. All others keep theirs when the player chooses a new one.
        int Face(int drawn) => drawn == PDManager.Data.Info.AvatarId ? avatars[(Array.IndexOf(avatars, drawn) + 1) % avatars.Length] : drawn;
    }

    /// <summary>Some of those who are in after so many wins: of all groups alike, whoever will drop out next and whoever will win.</summary>
    /// <param name="isIncludePlayer">The player comes first, and stands lowest.</param>
    public List<CompetitionProfile> GetProfiles(int minStep, int count, bool isIncludePlayer)
    {
        List<CompetitionProfile> chosen = isIncludePlayer ? [Player()] : [];
        var groups = DicProfilesByStage.Where(group => group.Key >= minStep).OrderBy(group => group.Key).Select(group => group.Value).ToArray();
        if (groups.Length == 0) return chosen;
        foreach (var (i, group) in groups.Index()) chosen.AddRange(group.Take(count / groups.Length + (i < count % groups.Length ? 1 : 0)));
        if (isIncludePlayer)
            chosen[0].Position = chosen[0].Position with { Y = chosen.Min(profile => profile.Position.Y) - Dice.Float(5, 10) };
        return chosen;
    }

    CompetitionProfile Player()
    {
        var player = PDManager.Data.Info;
        bool hasPicture = player.AvatarId == Facade.FACEBOOK_PROFILE_AVATAR_ID && FacebookPictureManager.IsAuthFacebook;
        return new()
        {
            ProfileId = player.AvatarId, FrameId = player.FrameId, ClearCount = CurStep, Position = Stand(PlayerStand),
            ProfileSourceId = hasPicture ? FacebookPictureManager.Inst.MySourceId : "",
        };
    }

    void ForgetProfiles()
    {
        Profiles.Clear();
        DicProfilesByStage.Clear();
    }

    static IEnumerable<int> Pictures(int type) => Facade.Spec.TProfile.All.Where(row => row.type == type).Select(row => row.id);

    static Vector2 Stand(float farthest) => Utils.RandomRoundPosXY(0, farthest) is var at ? new(at.X, at.Y) : default;
}
