using Content.Effects;
using Engine;
using R3;

namespace Dunnick.InGame.UI;

/// <summary>What lies over a running stage: level, countdown, goals.</summary>
public sealed class InGameUI : Component
{
    InGameMissionUI[] missionUIs = [];

    public required Canvas InGameUICanvas { get; init; }
    public required Label level { private get; init; }
    public required TimerNode TimerNode { get; init; }

    /// <summary>Makes the card of a goal, in the row of cards.</summary>
    public required Func<InGameMissionUI> missionUIOrigin { private get; init; }
    public required SceneObject TimeWarningEffect { get; init; }

    public void Initialize(InGameContext context)
    {
        Object.Active = true;
        missionUIs = [.. context.Missions!.Select(mission =>
        {
            var card = missionUIOrigin();
            card.Initialize(mission);
            return card;
        })];
        TimerNode.Initialize(context);
        level.Text = $"Level {context.CurrentLevel}";
        context.Events.OnMissionChanged.Subscribe(UpdateMission).AddTo(context.DisposableBag);
    }

    public void Reset()
    {
        if (!this) return;
        foreach (var card in missionUIs) card.Object.Destroy();
        missionUIs = [];
        TimerNode.Reset();
        TimeWarningEffect.Active = false;
        Object.Active = false;
    }

    public void Celebrate() => InterfaceEffects.Confetti.PlayOver((Widget)Object);

    void UpdateMission((InGameMission Mission, int Delta) change) =>
        Array.Find(missionUIs, card => card.MissionPropType == change.Mission.PropType)?.UpdateUI(change.Mission, change.Delta);
}
