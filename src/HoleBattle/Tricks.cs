using System.Globalization;
using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>
/// What scripts can do in a battle: <c>set town 7</c>, <c>set view 3</c> for one from three times as far away, <c>set steer 1,0</c>,
/// <c>set boost MAGNET</c>, <c>set size 7</c>, <c>set time 8</c>, <c>set fever 5</c>, <c>set streak 3</c>, <c>set toy Special_Bomb</c>.
/// </summary>
static class Tricks
{
    static BattleControllerBase Battle => InGameManager.Battle!;

    public static void Offer()
    {
        Script.Switch("steer", value =>
        {
            float[] way = [.. value.Split(',').Select(part => float.Parse(part, CultureInfo.InvariantCulture))];
            UIJoystick.Steered = new Vector2(way[0], way[1]);
        });
        Script.Switch("town", value =>
        {
            Facade.stage = HoleLevels.NumberOf(value);
            InGameManager.Inst.ReloadBattle();
        });
        Script.Switch("view", value =>
        {
            BattleCamera.SetZoomMult(float.Parse(value, CultureInfo.InvariantCulture));
            BattleCamera.ApplyOffsetMultiplier(Battle.Hole.Radius, 0);
        });
        Script.Switch("boost", value => BattleSpecialAbilityManager.Inst.ApplySpeicialBoost(Enum.Parse<eSpecialBoost>(value)));
        Script.Switch("size", value => Battle.Hole.AddExp(Facade.Spec.THoleLevel.All.Where(row => row.level < Number(value)).Sum(row => row.exp)));
        Script.Switch("time", value => Battle.ChangeLeftTime(Number(value)));
        Script.Switch("fever", value => Battle.Hole.AddFeverGauge(Number(value)));
        Script.Switch("toy", value => Battle.Map.SpawnProp(value, 0, Battle.Hole.Transform.Position + Vector3.UnitY * 3, default));
        Script.Switch("streak", value => Battle.Object.Add<BattleWinningStreak>().Play(Number(value)).RunAlone());
    }

    static int Number(string value) => int.Parse(value, CultureInfo.InvariantCulture);
}
