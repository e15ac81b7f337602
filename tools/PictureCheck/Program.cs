using SkiaSharp;

// Says whether each picture really shows something: many colours, and no single one over most of it.
const int LeastColours = 200;
const double MostOfOne = .6;

bool good = args.Length > 0;
foreach (string file in args)
{
    using var picture = SKBitmap.Decode(file);
    var counts = new Dictionary<SKColor, int>();
    for (int y = 0; y < picture.Height; y += 2)
        for (int x = 0; x < picture.Width; x += 2)
        {
            var colour = picture.GetPixel(x, y);
            counts[colour] = counts.GetValueOrDefault(colour) + 1;
        }
    double share = counts.Values.Max() / (double)counts.Values.Sum();
    bool shows = counts.Count >= LeastColours && share <= MostOfOne;
    Console.WriteLine($"{Path.GetFileName(file)}: {counts.Count} colours, the commonest on {share:P0} of it{(shows ? "" : " — that is no picture of the game")}");
    good &= shows;
}
return good ? 0 : 1;
