using System.Diagnostics;
using Content.Sound;
using SkiaSharp;
using SoundSheet;
var w = Stopwatch.StartNew();
var items = SoundBank.MakeEffects();
Console.WriteLine($"effects {w.ElapsedMilliseconds} ms");
w.Restart(); SoundBank.MakeEffects(); Console.WriteLine($"again {w.ElapsedMilliseconds} ms");
if (args.Length > 1) { SoundBank.Time(); return; }
w.Restart(); items = [.. items, .. SoundBank.MakeMusic()]; Console.WriteLine($"music {w.ElapsedMilliseconds} ms");
Directory.CreateDirectory(args[0]);
int page = 0;
foreach (var group in items.Chunk(20))
{
    using var bmp = new SKBitmap(Portrait.Wide * 4, Portrait.High * 5);
    using var canvas = new SKCanvas(bmp);
    canvas.Clear(SKColors.White);
    for (int i = 0; i < group.Length; i++)
    {
        canvas.Save(); canvas.Translate(i % 4 * Portrait.Wide, i / 4 * Portrait.High);
        Portrait.Draw(canvas, group[i].Clips[0], 20 * Math.Log10(group[i].Volume * .9));
        canvas.Restore();
    }
    using var f = File.Create($"{args[0]}/sheet{++page}.png");
    bmp.Encode(f, SKEncodedImageFormat.Png, 90);
}
foreach (var item in items)
    foreach (var (clip, i) in item.Clips.Select((c, i) => (c, i)))
    {
        using var f = new BinaryWriter(File.Create(Path.Combine(args[0], item.Id + (i > 0 ? $"-{i + 1}" : "") + ".wav")));
        int size = clip.Samples.Length * 2;
        f.Write("RIFF"u8); f.Write(36 + size); f.Write("WAVEfmt "u8); f.Write(16); f.Write((short)1); f.Write((short)clip.Channels);
        f.Write(clip.Rate); f.Write(clip.Rate * clip.Channels * 2); f.Write((short)(clip.Channels * 2)); f.Write((short)16);
        f.Write("data"u8); f.Write(size);
        foreach (short s in clip.Samples) f.Write(s);
    }
