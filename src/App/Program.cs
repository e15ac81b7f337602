using App;
using Brasswick.gRPC;
using Dunnick.HoleBattle;
using Engine;
using KR315.gRPC.Velmo;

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
foreach (var part in (System.Reflection.Assembly[])[
    typeof(Log).Assembly, typeof(Zanth.Module.Director).Assembly, typeof(Brasswick.gRPC.GrpcManagerBase).Assembly,
    typeof(Content.Interface.Kit).Assembly, typeof(GameStart).Assembly,
    typeof(HoleBattleStart).Assembly,
])
{
    Assets.Discover(part);
    if (options.Scene == null) continue;
    Showcases.Discover(part);
    PopupShowcases.Discover(part);
}
if (options.Scene == "list")
{
    foreach (string name in Showcases.Names) Console.WriteLine(name);
    return 0;
}
Log.Verbose = options.Verbose;
Zanth.Utils.UserConfig.Inst.모든_이벤트_켜기 = options.AllEvents;
// What is only looked at or played by a script leaves the player's own game alone.
var visit = options.Data == null && (options.Scene ?? options.Script) != null ? Directory.CreateTempSubdirectory("tidyheap-") : null;

BackEnd? backEnd = null;
int exitCode = Host.Run(new()
{
    Title = "Tidy Heap", Identifier = "tidyheap", Version = typeof(Options).Assembly.GetName().Version!.ToString(3),
    Icon = Content.Interface.ArtCatalogue.Find(Content.Interface.Prints.LargeIcon),
    DataFolder = options.Data ?? visit?.FullName,
    Size = options.Size, Seed = options.Seed, LowQuality = options.LowQuality,
    FullScreen = options.FullScreen, Windowless = options.Windowless, Steady = options.Steady,
    InRealTime = options.Server != null, Unattended = options.Script != null,
}, () =>
{
    if (options.Script != null) new Script(options.Script == "-" ? Console.In : File.OpenText(options.Script)).Run().RunAlone();
    Open();
});
backEnd?.Dispose();
visit?.Delete(recursive: true);
return exitCode;

void Open()
{
    if (options.Hole is { } wanted && !HoleBattleStart.Has(wanted)) Refuse($"The hole battle has no level {wanted}.");
    else if (options.Stage is { } stage && !GameStart.HasStage(stage)) Refuse($"There is no stage {stage}.");
    else if (options is { Scene: null, Offline: true } && !File.Exists(DataBundle.LocalDataPath))
        Refuse("Nobody has played here yet, and only the back end can let a new player in: leave out --offline the first time.");
    else if (options.Scene == null)
    {
        if (options.Offline) Network.IsCutOff = true;
        else backEnd = new(options.Server, options.ReceiptKey);
        // A new player in a folder of his own has won the stages before; your own game still begins at its beginning.
        if (options.Stage is { } first && (options.Data ?? visit?.FullName) != null && !File.Exists(DataBundle.LocalDataPath)) Migration.BeginAt(first);
        GameStart.Play(options.Stage, options.Language, options.Hole is { } level ? () => HoleBattleStart.Open(level) : null);
    }
    else if (!GameStart.Prepare(options.Language)) DamagedDataPanel.Show(Open);
    else
    {
        GrpcManager.Instance.PlayAlone();
        if (!Showcases.Open(options.Scene)) Refuse($"There is no scene {options.Scene}; --scene list names them.");
    }
}

static void Refuse(string reason)
{
    Console.Error.WriteLine(reason);
    Application.Quit(2);
}
