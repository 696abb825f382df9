/*
 * Runs one measurement from the command line: reads the options, fills and starts a server, logs
 * players in for up to ten seconds, has the active ones play, and prints the figures. The exit
 * code is 1 if an option is unknown or a fault was found, else 0.
 */
using System.Globalization;
using Velmorra.Load;

// The default covers the pool threads too, on which the visitors run, so numbers and times look
// the same on each machine.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

var crowd = new Crowd();
int seconds = 60, kills = 0;
// Options come in pairs of name and value; a name without a value at the end isn't read.
for (int i = 0; i + 1 < args.Length; i += 2)
{
    int value = int.Parse(args[i + 1]);
    switch (args[i])
    {
        case "--players": crowd = crowd with { Players = value }; break;
        case "--teams": crowd = crowd with { Teams = value }; break;
        case "--active": crowd = crowd with { Active = value }; break;
        case "--finished": crowd = crowd with { Finished = value }; break;
        case "--days": crowd = crowd with { Days = value }; break;
        case "--trouble": crowd = crowd with { Trouble = value }; break;
        case "--haste": crowd = crowd with { Haste = value }; break;
        case "--seconds": seconds = value; break;
        case "--kills": kills = value; break;
        default:
            Console.Error.WriteLine("What a server for many costs. [--players 50000] [--teams 5000] [--active 1000] [--haste 1] [--finished 30, of a hundred] [--days 60, already played] [--trouble 0, guests who save without end] [--seconds 60, before each kill too] [--kills 0]");
            return 1;
    }
}
// Disposal at the end kills the server and deletes its folder, also when a step below throws.
using var run = await LoadRun.Begin(crowd, Console.WriteLine);
await run.LogInAll(TimeSpan.FromSeconds(10));
await run.Play(TimeSpan.FromSeconds(seconds), kills);
run.Tell();
return run.Faults.Count == 0 ? 0 : 1;
