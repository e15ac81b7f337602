/*
 * Turns a stage number into the plan by which StageGenerator draws and checks a stage. For reads
 * the base sizes off a curve, then shifts them by the stage's last digit and difficulty. Stages
 * below 11 lie before the curve and make OnCurve throw.
 */
namespace DataBuild.Stages;

/// <summary>How big and how hard a stage is to be.</summary>
public sealed record StagePlan(int Stage, Difficulty Difficulty, int Kinds, int Triples, int Missions, int Twins)
{
    static readonly (int Stage, int Kinds, int Triples)[] curve =
        [(11, 7, 15), (20, 8, 19), (40, 10, 23), (80, 12, 27), (150, 13, 30), (250, 14, 32), (int.MaxValue, 14, 32)];

    public static StagePlan For(int stage)
    {
        var difficulty = stage % 10 == 0 && stage >= 30 ? Difficulty.VeryHard
            : stage == 19 || stage % 10 == 5 && stage >= 25 ? Difficulty.Hard
            : Difficulty.Normal;
        var (kinds, triples) = OnCurve(stage);
        // A breather follows each very hard stage.
        var (moreKinds, moreTriples) = stage % 10 == 1 ? (-1, -3) : difficulty switch
        {
            Difficulty.Hard => (1, 1),
            Difficulty.VeryHard => (1, 2),
            _ => (0, 0),
        };
        // The caps bite late: a very hard stage 300 would get 15 kinds and 34 triples, and gets 14
        // and 33.
        return new StagePlan(stage, difficulty, Math.Min(14, kinds + moreKinds), Math.Min(33, triples + moreTriples),
            Missions: stage <= 24 ? 3 : 4, Twins: stage < 20 ? 0 : (int)difficulty);
    }

    static (int Kinds, int Triples) OnCurve(int stage)
    {
        // The last point repeats the sizes of 250, so later stages still have a segment, a flat
        // one.
        var next = Array.FindIndex(curve, point => point.Stage > stage);
        var (from, to) = (curve[next - 1], curve[next]);
        var share = (double)(stage - from.Stage) / ((double)to.Stage - from.Stage);
        return (Between(from.Kinds, to.Kinds), Between(from.Triples, to.Triples));

        // Halves go up: stage 25 lies a quarter of the way from 8 to 10 kinds, and 8.5 gives 9.
        int Between(int low, int high) => (int)Math.Round(low + (high - low) * share, MidpointRounding.AwayFromZero);
    }
}
