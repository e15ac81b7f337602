using DataBuild;
using DataBuild.Stages;

try
{
    switch (args)
    {
        case ["build", var folder, var file]:
            ShippedData.Build(new AuthoredData(folder), file);
            return 0;
        case ["build", var folder, var file, var version]:
            ShippedData.Build(new AuthoredData(folder), file, uint.Parse(version));
            return 0;
        case ["generate", var folder]:
            TableGenerator.Run(new AuthoredData(folder));
            return 0;
        case ["play", var folder]:
            Console.WriteLine(StagePlayer.Report(new AuthoredData(folder).Load<StageInfo>()));
            return 0;
    }
}
catch (DesignDataException error)
{
    // The form in which the build shows them as errors of its own.
    foreach (var fault in error.Faults) Console.WriteLine($"data : error : {fault}");
    return 1;
}
Console.Error.WriteLine("""
    DataBuild build FOLDER FILE [VERSION]   checks the tables and texts of a folder and makes the game's design database
    DataBuild generate FOLDER               writes the tables that follow from others: stages and seasons
    DataBuild play FOLDER                   shows how a simple player fares in the stages
    """);
return 2;
