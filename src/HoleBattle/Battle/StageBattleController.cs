using Engine;

namespace Dunnick.HoleBattle;

/// <summary>A numbered stage: won when everything asked for is swallowed, lost when the time is up or a bomb goes off.</summary>
sealed class StageBattleController : BattleControllerBase
{
    const float SecondChance = 1.5f;

    public override async Task Init()
    {
        await base.Init();
        IsInitialized = true;
        SetFlow(eBattleFlow.BATTLE);
    }

    public override void OnPropEaten(PropBehaviour prop)
    {
        base.OnPropEaten(prop);
        if (Missions.GetValueOrDefault(prop.Prop.propId) is { IsCompleted: false } mission)
        {
            SoundManager.PlaySFX("sfx_hole_eat_mission");
            mission.AddAmount(1);
        }
        else SoundManager.PlaySFX("sfx_hole_eat");
        if (!IsMissionDone && Missions.Values.All(wanted => wanted.IsCompleted))
        {
            IsMissionDone = true;
            Victory();
        }
        OnPropEatenEvent.Dispatch();
    }

    public override void Victory()
    {
        base.Victory();
        IsVictory = true;
    }

    public override void Fail()
    {
        base.Fail();
        Lose().RunAlone();
    }

    public override void TimeOut()
    {
        base.TimeOut();
        Lose().RunAlone();
    }

    /// <summary>What is falling already may still win the stage.</summary>
    async Task Lose()
    {
        IsFailWait = true;
        await Wait.Seconds(SecondChance, Life);
        IsFailWait = false;
    }
}
