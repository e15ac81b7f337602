using Engine;

namespace Dunnick.HoleBattle;

/// <summary>What a toy is worth, over the rim. All that is swallowed within a moment makes one number, larger for more.</summary>
/// <param name="format">How the number is written.</param>
sealed class RimNumber(BattleControllerBase battle, string format)
{
    /// <summary>How long a number gathers, and how long the last one takes to rise out of its way.</summary>
    const float Moment = .25f, Rise = .5f;

    int sum;
    double free;

    public void Add(int worth, PropBehaviour prop)
    {
        if (worth == 0) return;
        if (sum == 0) ShowSoon(prop).RunAlone();
        sum += worth;
    }

    /// <summary>None over the windows at the end.</summary>
    async Task ShowSoon(PropBehaviour first)
    {
        await Wait.Seconds(MathF.Max(Moment, (float)(free - Time.Scaled)), battle.Life);
        free = Time.Scaled + Rise;
        int worth = sum;
        sum = 0;
        if (battle is { Flow: eBattleFlow.END, IsFailWait: false }) return;
        var (hole, radius) = (battle.Hole.Transform.Position, battle.Hole.Radius);
        float x = Math.Clamp(first.Transform.Position.X, hole.X - radius, hole.X + radius);
        DamageTextManager.CreateDamageText(
            eDamageTextType.NORMAL, string.Format(format, worth), new(x, hole.Y, hole.Z + 1.1f * radius), scale: MathF.Min(worth * .07f + 1, 2.4f));
    }
}
