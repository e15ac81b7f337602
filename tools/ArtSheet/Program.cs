using ArtSheet;
using Content;
using Content.Pictures;

// dotnet run --project tools/ArtSheet -- FILE.png [PREFIX…] [--size 64]
// Draws every picture whose name begins with one of the prefixes (all without any) onto one sheet to look at.
if (args is not [var file, ..])
{
    Console.Error.WriteLine("ArtSheet FILE.png [PREFIX…] [--size PIXELS]");
    return 1;
}
int sizeAt = Array.IndexOf(args, "--size");
float size = sizeAt > 0 ? float.Parse(args[sizeAt + 1], System.Globalization.CultureInfo.InvariantCulture) : 160;
string[] prefixes = sizeAt > 0 ? [.. args[1..sizeAt], .. args[(sizeAt + 2)..]] : args[1..];
PictureStore.Cache = new RecipeCache(Path.Combine(Path.GetTempPath(), "art-sheet"), "art");
PictureStore.Cache.RemoveOldEditions();
Sheet.Save(file, prefixes, size);
return 0;
