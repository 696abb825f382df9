namespace Velmorra.Engine;

/// <summary>Recognises an error that comes from a missing system library, as on a Linux machine without a desktop.</summary>
public static class MissingLibrary
{
    /// <summary>
    /// What the system says about the missing library, as "libfontconfig.so.1: cannot open shared object file". Null if
    /// something else went wrong. The runtime lists every path that it has tried. A name without a folder is a library
    /// that another one needs, and so the one that is really missing.
    /// </summary>
    public static string? Find(Exception error) => error.GetBaseException() is DllNotFoundException missing
        ? missing.Message.Split('\n').Skip(1).FirstOrDefault(static line => line != "" && !line.Contains('/')) ?? missing.Message
        : null;
}
