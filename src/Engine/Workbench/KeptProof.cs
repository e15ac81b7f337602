using SkiaSharp;

namespace Engine;

/// <summary>
/// Proves, frame by frame, that what is kept from earlier ones is what would be drawn: each is drawn a second time with nothing kept, and must be the
/// same to the last pixel.
/// </summary>
static class KeptProof
{
    static bool isRunning;

    public static bool IsRunning
    {
        get => isRunning;
        set
        {
            if (value && !isRunning) Compare().RunAlone();
            isRunning = value;
        }
    }

    static async Task Compare()
    {
        do
        {
            await Wait.EndOfFrame();
            using var kept = Picture.Read();
            Picture.DrawAfresh();
            using var fresh = Picture.Read();
            int wrong = Differing(kept, fresh);
            if (wrong == 0) continue;
            Console.Error.WriteLine($"Frame {Time.Frame}: {wrong} pixels were kept that should have changed.");
            Application.Quit(1);
        }
        while (isRunning && !Application.IsQuitting);
    }

    static int Differing(SKImage one, SKImage other)
    {
        using SKPixmap some = one.PeekPixels(), others = other.PeekPixels();
        ReadOnlySpan<uint> left = some.GetPixelSpan<uint>(), right = others.GetPixelSpan<uint>();
        int count = 0;
        for (int i = 0; i < left.Length; i++)
            if (left[i] != right[i]) count++;
        return count;
    }
}
