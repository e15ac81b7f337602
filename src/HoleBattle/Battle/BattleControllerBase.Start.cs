using System.Numerics;
using Engine;
using KR315.gRPC.Velmo;

namespace Dunnick.HoleBattle;

// The first seconds of a battle: special toys are strewn, and the server hears that it is played.
abstract partial class BattleControllerBase
{
    const float FallHeight = 1.5f;

    /// <summary>Nobody meets a bomb sooner than in so many seconds, neither after the start nor when the battle goes on after a loss.</summary>
    const float SafeSeconds = 2;

    bool IsSafe(Vector3 place) => Vector3.Distance(place, Hole.Transform.Position) > Hole.Radius + SafeSeconds * Hole.MaxSpeed;

    /// <summary>The server takes the boosters that are brought along. False when it doesn't let the player in.</summary>
    protected async Task<bool> StartToServer()
    {
        TimeContentManager.Inst.UpdateBoost();
        IsInfHeart = TimeContentManager.Inst.HasTimeBoost(eTimeBoostType.INF_HEART);
        if (GrpcManager.Instance.MainStage != null) BattleData = new StageBattleData(this); // a battle that is only shown has no player
        return await Dunnick.InGame.InGameManager.StartToServer(Facade.stage);
    }

    /// <summary>Bombs, tickets and coins go to the level's points. Whoever loses often meets fewer bombs, and none at hard places.</summary>
    internal void SpawnSpecialProp()
    {
        var points = Map.LevelPoints.OrderBy(_ => Dice.Int(0, int.MaxValue)).ToArray();
        if (points.Length == 0) return;
        var common = points.Where(point => point.Type == eLevelPointType.COMMON).OrderByDescending(point => point.IsDynamic)
            .ThenByDescending(point => point.IsFirstPriority).ToArray();

        float rate = DynamicBalanceManager.Inst.BombReduceRate;
        bool isRelieved = Facade.IsApplyFirstSessionDynamic && rate > 0;
        var forBombs = points.Where(point => IsSafe(point.Place) && (!isRelieved || !point.IsDynamic))
            .OrderByDescending(point => !isRelieved && point.IsDynamic).ThenByDescending(point => point.IsFirstPriority).ThenByDescending(point => point.Type).ToArray();
        Strew(nameof(eSpecialProp.Special_Bomb), (int)((1 - rate) * Draw(LevelData.bMin, LevelData.bMax)), forBombs, isSized: false);

        if (LiveEvents.Ticket != PropType.None)
        {
            string ticket = EventMileStoneManager.Inst.WeekType == eEventMileStoneType.WEEKDAY
                ? nameof(eSpecialProp.Special_MileStone_Fuel_Red) : nameof(eSpecialProp.Special_MileStone_Fuel_Yellow);
            int tickets = Strew(ticket, Draw(LevelData.eMin, LevelData.eMax), common, height: FallHeight);
            if (tickets > 0) InGameUI.Inst.SetTotal(ticket, tickets);
        }
        Strew(nameof(eSpecialProp.Special_Coin), Draw(LevelData.cMin, LevelData.cMax), common);
        if (Map.Props.Sum(prop => prop.gold) is > 0 and var gold) InGameUI.Inst.SetTotal(nameof(eSpecialProp.Special_Coin), gold);
    }

    /// <summary>None unless both bounds are at least 1.</summary>
    static int Draw(int least, int most) => least >= 1 && most >= 1 ? Dice.Int(least, Math.Max(least, most) + 1) : 0;

    /// <summary>Answers how many there are now; with more toys than points, points are used again.</summary>
    int Strew(string propId, int count, LevelPoint[] points, bool isSized = true, float height = 0)
    {
        if (points.Length == 0) return 0;
        for (int i = 0; i < count; i++)
        {
            var point = points[i % points.Length];
            if (Map.SpawnProp(propId, 0, point.GetSpawnPoint() + height * Vector3.UnitY, point.GetSpawnAngles()) is not { } prop) return i;
            if (isSized) prop.SetOriginScale(point.GetPropScale());
            prop.Activate(isCheckState: false);
        }
        return count;
    }
}
