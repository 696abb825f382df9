using System.Runtime.InteropServices;

namespace Velmorra.Engine;

/// <summary>What the program runs on. Never the computer's name, which often is a person's.</summary>
public static class DeviceInfo
{
    public sealed record Display(int Width = 0, int Height = 0, float Dpi = 0);
    public sealed record Graphics(string Name = "", string Version = "", int LargestTexture = 0);

    const string ProductFile = "/sys/devices/virtual/dmi/id/product_name", ProcessorFile = "/proc/cpuinfo";

    /// <summary>The product's name where the system tells it.</summary>
    public static string Model { get; } = Read(ProductFile).FirstOrDefault() is { Length: > 0 } name ? name : "PC";
    public static string System { get; } = RuntimeInformation.OSDescription;
    public static string Processor { get; } = Find("model name") ?? Environment.GetEnvironmentVariable("PROCESSOR_IDENTIFIER") ?? RuntimeInformation.ProcessArchitecture.ToString();

    /// <summary>Empty where the system doesn't tell.</summary>
    public static string ProcessorMegahertz { get; } = Find("cpu MHz")?.Split('.')[0] ?? "";
    public static long MemoryMegabytes => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20;

    /// <summary>Filled by the window.</summary>
    public static Display Screen { get; set; } = new();
    public static Graphics Card { get; set; } = new();

    static string? Find(string key) => Read(ProcessorFile).FirstOrDefault(line => line.StartsWith(key, StringComparison.Ordinal))?.Split(':', 2)[^1].Trim();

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
