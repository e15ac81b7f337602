using App;
using Dunnick.InGame;
using Engine;

Options options;
try { options = Options.Read(args); }
catch (FormatException error)
{
    Console.Error.WriteLine(error.Message);
    return 2;
}
if (options.WantsHelp)
{
    Console.WriteLine(Options.Help);
    return 0;
}
foreach (var part in (System.Reflection.Assembly[])
    [typeof(Log).Assembly, typeof(Zanth.Module.Director).Assembly, typeof(Content.Interface.Kit).Assembly, typeof(GameStart).Assembly])
{
    Assets.Discover(part);
    Showcases.Discover(part);
}
if (options.Scene == "list")
{
    foreach (string name in Showcases.Names) Console.WriteLine(name);
    return 0;
}
Log.Verbose = options.Verbose;
if (options.Data != null) AppPaths.Data = options.Data;

return Host.Run(new()
{
    Title = "Tidy Heap", Size = options.Size, Seed = options.Seed, LowQuality = options.LowQuality,
    FullScreen = options.FullScreen, Windowless = options.Windowless,
}, () =>
{
    GameStart.Prepare();
    if (options.Scene == null) StageShowcase.Play(options.Stage).RunAlone();
    else if (!Showcases.Open(options.Scene))
    {
        Console.Error.WriteLine($"There is no scene {options.Scene}; --scene list names them.");
        Application.Quit(2);
    }
    if (options.Script != null) new Script(options.Script == "-" ? Console.In : File.OpenText(options.Script)).Run().RunAlone();
});
