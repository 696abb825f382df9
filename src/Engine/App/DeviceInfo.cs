using System.Runtime.InteropServices;

namespace Velmorra.Engine;

/// <summary>What the program runs on. Never the computer's name, which often is a person's.</summary>
public static class DeviceInfo
{
    const string ProductFile = "/sys/devices/virtual/dmi/id/product_name";

    /// <summary>The product's name where the system tells it.</summary>
    public static string Model { get; } = ReadProduct();
    public static string System { get; } = RuntimeInformation.OSDescription;
    public static string Processor { get; } = RuntimeInformation.ProcessArchitecture.ToString();
    public static long MemoryMegabytes => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20;

    static string ReadProduct()
    {
        try
        {
            return File.Exists(ProductFile) && File.ReadAllText(ProductFile).Trim() is { Length: > 0 } name ? name : "PC";
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return "PC";
        }
    }
}
