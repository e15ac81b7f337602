using System.Numerics;
using Content.Interface;
using Engine;

public sealed partial class DroppedItemMileStone
{
    const float FlightSeconds = .45f, Shrinking = .5f, EffectSeconds = 2;

    /// <summary>Degrees by which the curve begins beside the straight way.</summary>
    const int LeastBend = 5, MostBend = 20;

    /// <summary>The ticket has arrived, or it never will.</summary>
    public bool IsDone { get; private set; }

    [Template("UI/DroppedItem_Milestone")]
    static SceneObject Make() => Build(out _);

    /// <summary>Shows the tickets in the middle of the screen and flies them to their goal. A touch sends them off at once.</summary>
    /// <param name="count">All of them; of doubled ones half is shown first.</param>
    public void Init(Transform goal, string ticket, int count, bool isDouble)
    {
        IsDone = false;
        img.Art = ArtCatalogue.Find(ticket);
        (txtCount.Text, txtCountDouble.Text) = ($"{(isDouble ? count / 2 : count)}", $"{count}");
        ((UIRect)Transform).AnchoredPosition = default;
        animator.Play(isDouble ? "PlayDouble" : "Play");
        Fly(goal, isDouble ? StandDoubled : Stand).RunAlone();
    }

    protected override void OnDisable() => IsDone = true;

    async Task Fly(Transform goal, float stand)
    {
        double end = Time.Real + stand;
        await Wait.Until(() => Time.Real >= end || Touches.PrimaryBegan, Life);
        animator.Enabled = false; // from here on the flight sets the size
        var (from, way) = (Transform.Position, goal.Position - Transform.Position);
        float bend = Dice.Int(LeastBend, MostBend) * (Dice.Int(0, 2) * 2 - 1) * MathF.PI / 180;
        var bow = from + Vector3.Transform(way / 2, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, bend));
        await Tween.Share(Transform, FlightSeconds, part =>
        {
            Transform.Position = Vector3.Lerp(Vector3.Lerp(from, bow, part), Vector3.Lerp(bow, goal.Position, part), part);
            Transform.LocalScale = new(1 - Shrinking * part);
        }).Ease(Ease.InQuad).Real().Until(Life);
        Arrive(goal);
    }

    void Arrive(Transform goal)
    {
        if (UIFxManager.Spawn(ePoolUi.FX_MissionCollect, EffectSeconds) is { } sparkles) sparkles.Position = goal.Position;
        _ = new Sequence(goal).Append(goal.ScaleTo(.8f, .1f)).Append(goal.ScaleTo(1, .1f)).Real();
        FeedBackManager.HapticLobbyClick();
        animator.Enabled = true;
        UIFxManager.Despawn(Transform);
    }
}
