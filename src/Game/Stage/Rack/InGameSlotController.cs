using System.Numerics;
using Content.Sound;
using Dunnick.Common;
using Dunnick.InGame.Effect;
using Dunnick.InGame.Prop;
using Dunnick.InGame.State;
using Dunnick.Pool;
using Engine;
using R3;

namespace Dunnick.InGame.Slot;

/// <summary>
/// The rack: an ordered list of the props that are in it or on their way. Equal ones stand side by side, and three of them merge as soon as the last
/// has landed. An entry's place in the list is the slot it belongs to.
/// </summary>
public sealed class InGameSlotController : Component
{
    /// <summary>So many equal props merge.</summary>
    public const int Triple = 3;

    const float LookEvery = .5f, AbovePile = 2;
    const float SweepSeconds = 2.5f, SweepReach = .5f, RattleStep = .05f, RattleEnd = .15f;

    readonly List<InGameNormalProp> _propsInSlot = [];
    readonly List<float> heights = [];
    readonly MergeScale climb = new();
    InGameContext? _context;
    float minSlotPosY, elapsedTime;

    public required InGameSlot[] slots { private get; init; }

    /// <summary>How many of the highest props say how high the rack stands.</summary>
    public int topPropsCount { private get; init; } = 5;

    public int MaxSlotCount => slots.Length;
    public IReadOnlyList<InGameNormalProp> PropsInSlot => _propsInSlot;

    public void Initialize(InGameContext context)
    {
        _context = context;
        minSlotPosY = Transform.Position.Y;
        context.Events.OnPropClicked.Subscribe(OnPropSelected).AddTo(context.DisposableBag);
        context.Events.OnPropSlotted.Subscribe(_ => OnPropSlotted().RunAlone()).AddTo(context.DisposableBag);
    }

    public void Reset()
    {
        if (_context == null) return;
        _context = null;
        _propsInSlot.Clear();
        elapsedTime = 0;
        slots[^1].PlayWarningAnimation(false);
        StandAt(minSlotPosY);
        foreach (var running in Object.GetAllBelow<InGamePropMerger>(includeInactive: true)) running.Object.DestroyNow();
    }

    public InGameSlot? GetSlot(int index)
    {
        if (index >= 0 && index < slots.Length) return slots[index];
        Log.Error($"Invalid slot index: {index}. Valid range is 0 to {slots.Length - 1}.");
        return null;
    }

    // ---- in and out ---------------------------------------------------------------------------------------------------

    /// <summary>Takes in a tapped prop: behind the last one like it, else at the end. On a full rack only dead entries make room.</summary>
    public void OnPropSelected(SelectableProp selected)
    {
        if (selected is not InGameNormalProp { IsInField: true } prop) return;
        if (_propsInSlot.Count >= slots.Length)
        {
            if (_propsInSlot.RemoveAll(entry => entry.IsDestroyed) == 0) return;
            Retarget();
        }
        _propsInSlot.Insert(PlaceFor(prop.PropType), prop);
        Retarget();
    }

    int PlaceFor(PropType type)
    {
        int last = _propsInSlot.FindLastIndex(entry => !entry.IsDestroyed && entry.PropType == type);
        return last < 0 ? _propsInSlot.Count : last + 1;
    }

    /// <summary>Sends every entry to the slot of its place.</summary>
    void Retarget()
    {
        for (int i = 0; i < _propsInSlot.Count; i++) _propsInSlot[i].MoveToSlot(i);
    }

    /// <summary>Every slot holds a prop, and each of them has landed.</summary>
    public bool IsSlotFull() => _propsInSlot.Count == slots.Length && _propsInSlot.TrueForAll(prop => prop.IsSlotted);

    public bool IsAbleToPopLastSlottedProp() => LastLive() is { IsSlotted: true };

    /// <summary>Takes the last prop off the list, unless it is still on its way.</summary>
    public InGameNormalProp? PopLastSlottedProp()
    {
        if (LastLive() is not { IsSlotted: true } last) return null;
        int at = _propsInSlot.LastIndexOf(last);
        _propsInSlot.RemoveAt(at);
        if (at == slots.Length - 1) slots[at].PlayIdleAnimation();
        Retarget();
        return last;
    }

    public void RemovePropFromSlot(InGameNormalProp prop)
    {
        if (_propsInSlot.Remove(prop)) Retarget();
    }

    InGameNormalProp? LastLive() => _propsInSlot.FindLast(prop => !prop.IsDestroyed);

    // ---- merging ------------------------------------------------------------------------------------------------------

    /// <summary>
    /// Merges every three alike that lie side by side. Each landing starts a scan of its own; a triple whose last prop is still in the air is left to
    /// the scan that its landing starts.
    /// </summary>
    public async Task OnPropSlotted()
    {
        bool changed = false;
        for (int i = 0; i + Triple <= _propsInSlot.Count;)
            if (IsTriple(i)) changed |= await Merge(i);
            else i++;
        if (changed) Retarget();
    }

    bool IsTriple(int at)
    {
        for (int i = at; i < at + Triple; i++)
            if (!_propsInSlot[i].IsSlotted || _propsInSlot[i].PropType != _propsInSlot[at].PropType) return false;
        return true;
    }

    /// <summary>Answers whether the three were still in the list when they had merged: a tap on the full rack may have removed them.</summary>
    async Task<bool> Merge(int at)
    {
        InGameNormalProp[] triple = [.. _propsInSlot.GetRange(at, Triple)];
        foreach (var prop in triple) prop.Merge(); // from here on no other scan sees them as landed
        var merger = GameObjectPoolManager.GetPool<InGamePropMerger>(GameObjectPoolType.InGamePropMerger).Get(slots[at + 1].Transform)!;
        merger.Transform.SetPose(slots[at + 1].PropRootTransform.Position, Quaternion.Identity);
        _context!.EventPublisher.PropMergedSubject.OnNext(triple);
        slots[at].PlayMergeAnimation();
        slots[at + 1].PlayMergeAnimation();
        await merger.PlayMergerAnimation(triple, _context.StageLife);
        SoundManager.PlaySFX(climb.Next(Time.Scaled));
        return _propsInSlot.RemoveAll(triple.Contains) > 0;
    }

    // ---- clearing -----------------------------------------------------------------------------------------------------

    /// <summary>A broom sweeps along the rack and throws everything back onto the field.</summary>
    public async Task RunClearAllSlotsAsync()
    {
        var life = _context!.StageLife;
        var pool = await GameObjectPoolManager.GetPoolAsync<Transform>(GameObjectPoolType.InGameContinueCleaner);
        life.ThrowIfCancellationRequested();
        var cleaner = pool.Get(Transform)!;
        cleaner.LocalPosition = default;
        var sweeper = cleaner.Children[0];
        float start = sweeper.Position.X, way = 2 * MathF.Abs(sweeper.LocalPosition.X);
        SoundManager.PlaySFX("sfx_ingame_continue");
        int thrown = 0;
        await Tween.Share(this, SweepSeconds, share =>
        {
            var place = sweeper.Position with { X = start + way * share };
            sweeper.Position = place;
            for (; thrown < _propsInSlot.Count && slots[thrown].Transform.Position.X - SweepReach < place.X; thrown++)
            {
                _propsInSlot[thrown].PopFromSlot().RunAlone();
                SoundManager.PlaySFX("sfx_ingame_prop_click");
            }
        }).Ease(Ease.Linear).Until(life);
        _propsInSlot.Clear();
        pool.Return(cleaner);
        GameObjectPoolManager.ReleasePool(pool).RunAlone();
    }

    // ---- hints --------------------------------------------------------------------------------------------------------

    /// <summary>Three props that would merge: with what lies in the rack when it is filling up, from the field while it is empty.</summary>
    public List<InGameNormalProp>? GetHintableProps()
    {
        int free = slots.Length - _propsInSlot.Count;
        if (free >= Triple) return _context!.GetHintedProps();
        var live = _propsInSlot.FindAll(prop => !prop.IsDestroyed); // what a rocket has hit is still in the list, but can't be seen
        List<List<InGameNormalProp>> triples = free == 2 ? live.ConvertAll(prop => new List<InGameNormalProp> { prop })
            : [.. live.GroupBy(prop => prop.PropType).Where(kind => kind.Count() == 2).Select(pair => pair.ToList())];
        _context!.GlobalRandom!.Shuffle(triples);
        triples.RemoveAll(triple => !_context.FindRandomTargetsInField(triple[0].PropType, Triple - triple.Count, triple));
        return triples.MaxBy(triple => triple.Count(InGameContext.LiesFree));
    }

    // ---- height and warning -------------------------------------------------------------------------------------------

    protected override void OnUpdate()
    {
        if (_context == null || InGameManager.Inst.CurrentFlowState is not FlowStateInGamePlay) return;
        elapsedTime -= Time.Delta;
        if (elapsedTime > 0) return;
        elapsedTime = LookEvery;

        heights.Clear();
        foreach (var prop in _context.AllProps!)
            if (prop.IsInField && !prop.IsDestroyed) heights.Add(prop.Transform.Position.Y);
        heights.Sort();
        int counted = Math.Min(topPropsCount, heights.Count), landed = 0;
        float sum = 0;
        for (int i = 1; i <= counted; i++) sum += heights[^i];
        StandAt((counted == 0 ? minSlotPosY : sum / counted) + AbovePile);

        foreach (var prop in _propsInSlot)
            if (prop.IsSlotted) landed++;
        slots[^1].PlayWarningAnimation(landed == slots.Length - 1);
    }

    /// <summary>No more room: red runs through the rack from left to right, and its toys shudder.</summary>
    public async Task Rattle(CancellationToken life)
    {
        HapticPatternsHelper.PlayHardHaptic();
        foreach (var slot in slots)
        {
            slot.PlayFullAnimation();
            SoundManager.PlaySFX("sfx_ingame_prop_move");
            await Wait.Seconds(RattleStep, life);
        }
        await Wait.Seconds(RattleEnd, life);
    }

    void StandAt(float height) => Transform.Position = Transform.Position with { Y = height };
}
