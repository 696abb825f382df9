using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using System.Security;
using Microsoft.Win32;

namespace Velmorra.Engine;

/// <summary>Describes the computer, for the game's reports. Leaves out the computer's name, which is often the name of a person.</summary>
public static class DeviceInfo
{
    public sealed record Display(int Width = 0, int Height = 0, float Dpi = 0);

    /// <summary>The graphics card. The memory is 0 where the driver doesn't tell it.</summary>
    public sealed record Graphics(string Name = "", string Version = "", int LargestTexture = 0, int MemoryMegabytes = 0);

    const string ProductFile = "/sys/devices/virtual/dmi/id/product_name", ProcessorFile = "/proc/cpuinfo";

    /// <summary>The computer's model, like the name of a laptop. Only Linux tells it; elsewhere this is "PC".</summary>
    public static string Model { get; } = Read(ProductFile).FirstOrDefault() is { Length: > 0 } name ? name : "PC";
    public static string System { get; } = RuntimeInformation.OSDescription;
    public static string Processor => Find("model name")
        ?? Environment.GetEnvironmentVariable("PROCESSOR_IDENTIFIER") ?? RuntimeInformation.ProcessArchitecture.ToString();

    /// <summary>Empty if the system doesn't tell the speed.</summary>
    public static string ProcessorMegahertz => OperatingSystem.IsWindows() ? AskRegistry() : Find("cpu MHz")?.Split('.')[0] ?? ReadArmMegahertz();
    public static long MemoryMegabytes => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20;

    /// <summary>The size of the display in pixels, and its density. The window sets this and <see cref="Card"/>.</summary>
    public static Display Screen { get; set; } = new();
    public static Graphics Card { get; set; } = new();

    static string? Find(string key) => Read(ProcessorFile).FirstOrDefault(line => line.StartsWith(key, StringComparison.Ordinal))?.Split(':', 2)[^1].Trim();

    [SupportedOSPlatform("windows")]
    static string AskRegistry()
    {
        try { return $"{Registry.GetValue(@"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\CentralProcessor\0", "~MHz", null)}"; }
        catch (Exception error) when (error is IOException or SecurityException) { return ""; }
    }

    /// <summary>The megahertz of an Arm processor, which Linux tells in a file of its own.</summary>
    static string ReadArmMegahertz() => Read("/sys/devices/system/cpu/cpu0/cpufreq/cpuinfo_max_freq") is [{ Length: > 3 } kilohertz, ..] ? kilohertz[..^3] : "";

    static string[] Read(string file)
    {
        try
        {
            return File.Exists(file) ? Array.ConvertAll(File.ReadAllLines(file), static line => line.Trim()) : [];
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return [];
        }
    }
}
