using Dunnick.InGame.Prop;
using R3;

namespace Dunnick.InGame;

/// <content>How the parts of a stage hear of each other.</content>
public sealed partial class InGameContext
{
    /// <summary>The side of the stage's event streams that its parts write to.</summary>
    public sealed class InGameEventPublisher : IDisposable
    {
        public Subject<(InGameMission Mission, int Delta)> MissionChangedSubject { get; } = new();
        public Subject<int> TicketGatheredSubject { get; } = new();
        public Subject<SelectableProp> PropClickedSubject { get; } = new();
        public Subject<(InGameNormalProp Prop, bool Arrived)> PropSlottedSubject { get; } = new();
        public Subject<InGameNormalProp[]> PropMergedSubject { get; } = new();
        public Subject<eItem> BoosterUsedSubject { get; } = new();

        /// <summary>While true, clicks on props go unheard.</summary>
        public ReactiveProperty<bool> PropClickBlocked { get; } = new();

        public void Dispose()
        {
            MissionChangedSubject.Dispose();
            TicketGatheredSubject.Dispose();
            PropClickedSubject.Dispose();
            PropSlottedSubject.Dispose();
            PropMergedSubject.Dispose();
            BoosterUsedSubject.Dispose();
            PropClickBlocked.Dispose();
        }
    }

    /// <summary>The side that they listen to. Listeners are called at once, in the order in which they subscribed.</summary>
    public sealed class InGameEvents(InGameEventPublisher publisher)
    {
        /// <summary>A goal's count, and by how much its rest has changed.</summary>
        public Observable<(InGameMission Mission, int Delta)> OnMissionChanged { get; } = publisher.MissionChangedSubject;

        /// <summary>All tickets collected so far.</summary>
        public Observable<int> OnTicketGathered { get; } = publisher.TicketGatheredSubject;

        public Observable<SelectableProp> OnPropClicked { get; } = publisher.PropClickedSubject.Where(_ => !publisher.PropClickBlocked.Value);

        /// <summary>A prop has reached a slot: from the field, or, with false, from another slot.</summary>
        public Observable<(InGameNormalProp Prop, bool Arrived)> OnPropSlotted { get; } = publisher.PropSlottedSubject;

        public Observable<InGameNormalProp[]> OnPropMerged { get; } = publisher.PropMergedSubject;
        public Observable<eItem> OnBoosterUsed { get; } = publisher.BoosterUsedSubject;
    }
}
