/*
 * Runs the server's DLL with the dotnet host on a given data folder. The constructor returns once
 * the server has printed its first line, from which the address is taken.
 */
using System.Diagnostics;

namespace Velmorra.Load;

/// <summary>A server in a process of its own, which can be measured and killed.</summary>
sealed class ServerProcess : IDisposable
{
    readonly Process process;

    public ServerProcess(string folder)
    {
        // Port 0 lets the system choose a free port, so the address can change with each start.
        File.WriteAllText(Path.Combine(folder, "server.json"), """{"Port":0}""");
        process = Process.Start(new ProcessStartInfo(Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet")
        {
            ArgumentList = { Path.Combine(AppContext.BaseDirectory, "Velmorra.Server.dll"), "--data", folder },
            RedirectStandardOutput = true,
        })!;
        // Waits for a line; null means that the output ended without one.
        string said = process.StandardOutput.ReadLine() ?? throw new InvalidOperationException("The server doesn't start");
        Address = said.Split(' ')[2].TrimEnd(',');
    }

    /// <summary>The server's address, which ends in "/".</summary>
    public string Address { get; }

    public double Megabytes
    {
        get
        {
            // Process keeps the figures it has read until it is refreshed.
            process.Refresh();
            return process.WorkingSet64 / 1e6;
        }
    }

    public void Dispose()
    {
        process.Kill();
        // Kill doesn't wait, but the database may be opened or deleted right after this.
        process.WaitForExit();
        process.Dispose();
    }
}
