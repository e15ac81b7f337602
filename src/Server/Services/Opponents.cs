using System.Security.Cryptography;

namespace Server.Services;

/// <summary>Invents the players against whom competitions and races are run.</summary>
static class Opponents
{
    public const int Avatar = 1;
    public const int Frame = 2;
    /// <summary>This avatar stands for a picture of one's own.</summary>
    const int OwnPicture = 1000;

    static readonly eOption[] raceOpponents = [eOption.RACE_OPPONENT_COUNT_STAGE_0, eOption.RACE_OPPONENT_COUNT_STAGE_1, eOption.RACE_OPPONENT_COUNT_STAGE_2];

    /// <summary>Profiles, all with different names.</summary>
    public static IReadOnlyList<ProfileRecord> Draw(DesignTables tables, int count, bool withPictures)
    {
        var avatars = Ids(tables, Avatar).Where(id => id != OwnPicture).ToArray();
        var frames = Ids(tables, Frame).ToArray();
        var names = tables.FakeRank.All.Select(row => row.user_id).ToArray();
        var pictures = Portraits.Ids.ToArray();
        RandomNumberGenerator.Shuffle<string>(names);
        RandomNumberGenerator.Shuffle<string>(pictures);
        return [.. names.Take(count).Select((name, index) => new ProfileRecord
        {
            ProfileIndex = RandomNumberGenerator.GetItems<uint>(avatars, 1)[0],
            FrameIndex = RandomNumberGenerator.GetItems<uint>(frames, 1)[0],
            SourceId = withPictures ? pictures[index % pictures.Length] : "",
            Nickname = name,
        })];
    }

    /// <summary>The characters of a race's opponents, all different. In higher tiers there are fewer, and faster ones among them.</summary>
    public static IReadOnlyList<uint> DrawPersonas(DesignTables tables, uint tier)
    {
        var wanted = tables.Whole(raceOpponents[tier]) is > 0 and var count ? count : 4 - (int)tier;
        var left = tables.EventZazuzOzudPersona.All.ToList();
        var drawn = new List<uint>();
        while (drawn.Count < wanted && left.Sum(Weight) is > 0 and var sum)
        {
            var at = RandomNumberGenerator.GetInt32(sum);
            var next = left.First(persona => (at -= Weight(persona)) < 0);
            left.Remove(next);
            drawn.Add((uint)next.id);
        }
        return drawn;

        int Weight(EventZazuzOzudPersona persona) =>
            tables.EventZazuzOzudPersonaMatching.All.FirstOrDefault(row => row.persona_type == persona.persona_type) is { } row
                ? tier switch { 0 => row.prop_stage1, 1 => row.prop_stage2, _ => row.prop_stage3 }
                : 0;
    }

    static IEnumerable<uint> Ids(DesignTables tables, int type) => tables.TProfile.All.Where(row => row.type == type).Select(row => (uint)row.id);
}
