using System.Diagnostics;
using Content.Interface;
using Content.Pictures;

// Takes all photographs among the drawn art and writes them into one file: ArtBuild FILE
// A change of a basic shape means all of them anew; whoever works on this machine meanwhile goes first.
Process.GetCurrentProcess().PriorityClass = ProcessPriorityClass.BelowNormal;
PictureStore.Ship(args[0], ArtCatalogue.All);
