namespace Engine;

/// <summary>
/// What a frame costs: processor time over all threads, which a busy machine changes little. Where there is no graphics card, the drawing is in it.
/// </summary>
static class FrameCost
{
    const int Slices = 5, Frames = 20;

    /// <summary>Measures the frames that come next, as fast as they go. The middle of several slices counts: code may still be compiled in one.</summary>
    /// <returns>Milliseconds.</returns>
    public static async Task<double> Measure()
    {
        var costs = new double[Slices];
        int rate = Application.TargetFrameRate;
        Application.TargetFrameRate = int.MaxValue;
        for (int i = 0; i < Slices; i++)
        {
            var before = Environment.CpuUsage.TotalTime;
            for (int frame = 0; frame < Frames; frame++) await Wait.NextFrame();
            costs[i] = (Environment.CpuUsage.TotalTime - before).TotalMilliseconds / Frames;
        }
        Application.TargetFrameRate = rate;
        Array.Sort(costs);
        return costs[Slices / 2];
    }
}
