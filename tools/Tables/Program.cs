/*
 * Checks the authored tables, the rules between them and the texts, and replaces the shipped copy
 * only if the report is clean. The rule and text checks run only after a clean read. The exit code
 * is 0 after a copy, 1 for faults or a missing library, and 2 for wrong arguments.
 */
using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Tables;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

if (args is not [var assets, var output])
{
    Console.Error.WriteLine("Tables ASSETS OUTPUT: checks the tables and levels under ASSETS and writes the game's copy to OUTPUT");
    return 2;
}

using var turn = Turn.Wait(output + ".lock");
// Files that are edited after this moment belong to the next build.
var start = DateTime.UtcNow;
var report = new TableReport();
try
{
    var tables = Authored.Read(assets, report);
    if (report.IsClean)
    {
        RuleBook.Check(tables, assets, report);
        Translations.Check(assets, report);
    }
    if (report.IsClean)
    {
        Shipment.Write(tables, assets, output);
        // Comes after the copy, which deletes from the output each file that its draft lacks, this
        // one included.
        string written = Path.Combine(output, "written");
        File.WriteAllText(written, "");
        File.SetLastWriteTimeUtc(written, start);
    }
}
catch (Exception error) when (MissingLibrary.Find(error) is { } library)
{
    Console.Error.WriteLine($"README.md : error TABLE2: Install what this page names for Linux. {library}");
    return 1;
}

foreach (string fault in report.Faults) Console.Error.WriteLine(fault);
return report.IsClean ? 0 : 1;
