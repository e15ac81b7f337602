using System.Numerics;
using Engine;
using Zanth.Module;
using Zanth.Utils;

/// <summary>
/// Lets rewards fly: a handful of icons pops up where they were won and goes, one after the other, to the counter that will show them. Whoever has
/// frozen the counter frees it when they arrive.
/// </summary>
[SingletonPrefab(nameof(DroppedItemManager))]
public sealed partial class DroppedItemManager : Zanth.Pattern.SingletonBehaviour<DroppedItemManager>
{
    const int MostIcons = 20, Order = 9_999;
    const float Bounce = .8f, BounceSeconds = .1f, Sparkles = 1;

    /// <summary>Those on their way.</summary>
    readonly List<DroppedItem> listItem = [];

    public override bool IsDontDestroy => true;

    [Template(nameof(DroppedItemManager))]
    internal static SceneObject Build() =>
        new Widget(At.Fill(), nameof(DroppedItemManager)) { new Canvas { Order = Order, TakesTouches = false }, new DroppedItemManager() };

    /// <summary>How a whole batch flies.</summary>
    public readonly record struct Batch()
    {
        /// <summary>How many icons; at least one, at most twenty.</summary>
        public long Count { get; init; } = 1;

        /// <summary>The number that each of them shows; none for 0.</summary>
        public long Amount { get; init; }
        public bool IsTimeAmount { get; init; }
        public eDroppedMotionType Motion { get; init; }
        public eDroppedTrailType Trail { get; init; }
        public float StartScale { get; init; } = 1;
        public float EndScale { get; init; } = 1;

        /// <summary>Seconds between two icons, before each of them flies, and of its flight.</summary>
        public float Interval { get; init; } = .1f;
        public float ShowDelay { get; init; }
        public float MoveDuration { get; init; } = .8f;
        public ePoolUi CreateEffect { get; init; } = ePoolUi.NONE;
        public ePoolUi DestroyEffect { get; init; } = ePoolUi.NONE;
    }

    // ---- any batch ----------------------------------------------------------------------------------------------------

    /// <param name="goalTr">By default where items of this kind belong.</param>
    /// <param name="onComplete">Called for each icon that arrives.</param>
    public static List<DroppedItem> CreateRaw(eItem item, in Batch batch, Transform startTr, Transform? goalTr = null, Action? onComplete = null)
    {
        var row = Facade.Spec.ServerItem.Get(item) ?? throw new ArgumentException($"There is no item {item}.");
        var how = batch with
        {
            Motion = batch.Motion == eDroppedMotionType.NONE ? eDroppedMotionType.FLOATING : batch.Motion,
            Trail = batch.Trail == eDroppedTrailType.NONE ? ChooseTrail(row) : batch.Trail,
        };
        var animation = ResourceManager.Get(eAnimatorBundle.ITEM)?.GetAnimator(row.icon);
        return Create(ResourceManager.Get(eSpriteBundle.ITEM_ICON)?.GetSprite(row.icon), animation, how, startTr, goalTr ?? ChooseGoalTr(row), onComplete);
    }

    /// <inheritdoc cref="CreateRaw(eItem, in Batch, Transform, Transform?, Action?)"/>
    public static List<DroppedItem> CreateRaw(Art? sprite, in Batch batch, Transform startTr, Transform? goalTr = null, Action? onComplete = null) =>
        Create(sprite, null, batch, startTr, goalTr, onComplete);

    /// <summary>Lets a picture fly that moves in itself.</summary>
    public static List<DroppedItem> CreateRawAnim(
        Art? sprite, AnimatorController animation, in Batch batch, Transform startTr, Transform? goalTr = null, Action? onComplete = null) =>
        Create(sprite, animation, batch, startTr, goalTr, onComplete);

    static List<DroppedItem> Create(
        Art? sprite, AnimatorController? animation, in Batch batch, Transform startTr, Transform? goalTr, Action? onComplete)
    {
        List<DroppedItem> made = [];
        if (Inst is not { } manager) return made;
        SoundManager.PlayLobbySFX("sfx_stage_clear_gold_start");
        var flight = new DroppedItem.Flight
        {
            Amount = batch.Amount, IsTimeAmount = batch.IsTimeAmount, Start = ToScreen(startTr), Goal = goalTr == null ? ToScreen(startTr) : ToScreen(goalTr),
            Motion = batch.Motion, Trail = batch.Trail, ShowDelay = batch.ShowDelay, MoveDuration = batch.MoveDuration,
            StartScale = batch.StartScale, EndScale = batch.EndScale, CreateEffect = batch.CreateEffect, DestroyEffect = batch.DestroyEffect,
        };
        for (int i = 0; i < Math.Clamp(batch.Count, 1, MostIcons); i++)
        {
            if (UIFxManager.Spawn(ePoolUi.DroppedItem) is not { } spawned) break;
            var icon = spawned.Get<DroppedItem>()!;
            manager.Object.Add(spawned.Object);
            spawned.LocalScale = new(batch.StartScale);
            manager.listItem.Add(icon);
            icon.OnDestroyItem.Add(() => manager.Arrive(icon, goalTr, onComplete));
            icon.Init(sprite, animation, flight with { InitialDelay = i * batch.Interval });
            made.Add(icon);
        }
        return made;
    }

    /// <summary>The counter gives under each icon that falls into it.</summary>
    void Arrive(DroppedItem icon, Transform? goal, Action? onComplete)
    {
        listItem.Remove(icon);
        if (goal)
        {
            if (goal.Get<Animator>() is { } animator) animator.SetTrigger("Bounce");
            else goal.TweenBounceObject(Bounce, BounceSeconds);
            goal.Object.GetBelow<FXPlayerCommon>(includeInactive: true)?.PlayFx(Sparkles);
        }
        SoundManager.PlayLobbySFX("sfx_stage_clear_gold_end");
        onComplete?.Invoke();
    }

    /// <summary>Takes all of them away; none arrives.</summary>
    public static void ClearDroppedItem()
    {
        if (!IsInstantiated) return;
        foreach (var icon in Inst.listItem)
            if (icon) icon.Object.Destroy();
        Inst.listItem.Clear();
    }

    // ---- from where to where ------------------------------------------------------------------------------------------

    public static Transform? ChooseGoalTr(ServerItem item)
    {
        Transform? goal = null;
        return item.Type == eItem.GOLD && Tagged(eObjectRefType.LOBBY_TOP_GOLD)
            || (item.Type == eItem.HEART || item.target_id == (int)eItem.HEART) && Tagged(eObjectRefType.LOBBY_TOP_HEART)
            || Tagged(eObjectRefType.LOBBY_BTN_START) ? goal : CameraManager.MainCam?.Transform;

        bool Tagged(eObjectRefType tag) => ObjectReference.TryGetReference(tag, out goal);
    }

    public static eDroppedTrailType ChooseTrail(ServerItem item) => item.Type switch
    {
        eItem.GOLD => eDroppedTrailType.GOLD,
        eItem.BOOST_TIMEUP or eItem.BOOST_SIZEUP => eDroppedTrailType.INAGME_EXP,
        _ => eDroppedTrailType.DEFAULT,
    };

    /// <summary>The pixel that shows the middle of a widget, or a thing in the world.</summary>
    static Vector2 ToScreen(Transform place)
    {
        var at = place is UIRect rect ? rect.WorldCentre : CameraManager.MainCam?.ToScreen(place.Position) ?? default;
        return new(at.X, at.Y);
    }
}
