using Content.Effects;
using Content.Icons;
using Dunnick.Common;
using Engine;

namespace Dunnick.InGame.UI;

/// <summary>The card of one goal: what to collect and how many are missing. When it is done it leaves the row.</summary>
public sealed partial class InGameMissionUI : Component
{
    const float CloseSeconds = .25f;

    public PropType MissionPropType { get; private set; }

    public void Initialize(InGameMission mission)
    {
        MissionPropType = mission.PropType;
        icon.Art = PropIcons.Of((int)mission.PropType);
        Show(mission);
    }

    /// <param name="delta">By how much the rest has changed: negative when something was collected.</param>
    public void UpdateUI(InGameMission mission, int delta)
    {
        Show(mission);
        if (mission.IsComplete)
        {
            InterfaceEffects.Achieve.PlayOver((Widget)Object);
            animator.Play("Objective_Complete");
            SoundManager.PlaySFX("sfx_ingame_mission_complete");
        }
        else if (delta < 0)
        {
            achieveEffect[0].Restart();
            animator.Play("Objective_Gain");
            HapticPatternsHelper.PlayHardHaptic();
            SoundManager.PlaySFX("sfx_ingame_mission_count_decrease");
        }
    }

    void Show(InGameMission mission)
    {
        count.Text = $"{mission.Remaining}";
        completedIcon.Active = mission.IsComplete;
        countBadge.Active = !mission.IsComplete;
    }

    /// <summary>Called at the end of the completion animation: the card shrinks away and the others close up.</summary>
    void OnAnimationEnd()
    {
        var rect = (UIRect)Transform;
        Tween.Value(this, () => rect.SizeDelta, size => rect.SizeDelta = size, default, CloseSeconds).Then(() => Object.Active = false);
        rect.ScaleTo(0, CloseSeconds);
    }
}
