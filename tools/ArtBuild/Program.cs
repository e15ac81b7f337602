using System.Diagnostics;
using Content.Interface;
using Content.Pictures;
using Content.Props;

// Takes all photographs among the drawn art and writes them into one file, and the game's icon into another: ArtBuild PICTURES ICON
// A change of a basic shape means all of them anew; whoever works on this machine meanwhile goes first.
Process.GetCurrentProcess().PriorityClass = ProcessPriorityClass.BelowNormal;
string[] clashes = [.. PropCatalogue.Clashes(PropCatalogue.All)];
foreach (string clash in clashes) Console.WriteLine($"art : error : {clash}");
if (clashes.Length > 0) return 1;
PictureStore.Ship(args[0], ArtCatalogue.All);
WindowsIcon.Write(args[1], ArtCatalogue.Find(Prints.LargeIcon)!);
return 0;
