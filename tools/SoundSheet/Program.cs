// Writes sounds as WAV files, with pictures of them, to check while composing:
//   dotnet run -c Release --project tools/SoundSheet -- out/sounds sfx_ingame bgm_lobby
// Names are the beginnings of ids; without any, all are written.
using Content.Sound;
using SkiaSharp;
using SoundSheet;

const int columns = 4, rows = 5;

if (args.Length == 0)
{
    Console.Error.WriteLine("Usage: SoundSheet FOLDER [ID …]");
    return 1;
}
string folder = Directory.CreateDirectory(args[0]).FullName;
var items = new List<SoundItem>();
await foreach (var item in new SoundBank().Load())
    if (args.Length == 1 || args.Skip(1).Any(name => item.Id.StartsWith(name, StringComparison.Ordinal))) items.Add(item);

var takes = items.OrderBy(item => item.Id, StringComparer.Ordinal)
    .SelectMany(item => item.Clips.Select((clip, i) => (Item: item, Clip: clip, Name: i == 0 ? item.Id : $"{item.Id}-{i + 1}"))).ToArray();
foreach (var take in takes) WaveFile.Write(Path.Combine(folder, take.Name + ".wav"), take.Clip);

Parallel.ForEach(takes.Chunk(columns * rows), (page, _, index) =>
{
    using var picture = new SKBitmap(Portrait.Wide * columns, Portrait.High * rows);
    using var canvas = new SKCanvas(picture);
    canvas.Clear(SKColors.White);
    for (int i = 0; i < page.Length; i++)
    {
        canvas.SetMatrix(SKMatrix.CreateTranslation(i % columns * Portrait.Wide, i / columns * Portrait.High));
        Portrait.Draw(canvas, page[i].Name, page[i].Clip, page[i].Item.Volume);
    }
    using var file = File.Create(Path.Combine(folder, $"sheet-{index + 1}.png"));
    picture.Encode(file, SKEncodedImageFormat.Png, 100);
});
return 0;
