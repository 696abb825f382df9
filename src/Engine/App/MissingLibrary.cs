namespace Velmorra.Engine;

/// <summary>Recognises an error that comes from a missing system library, as on a Linux machine without a desktop.</summary>
public static class MissingLibrary
{
    /// <summary>
    /// What the system says about the missing library, such as "libfontconfig.so.1: cannot open shared object file". Null
    /// for other errors. The runtime's message also lists all paths that it tried. A line without a path names the
    /// library that is really missing.
    /// </summary>
    public static string? Find(Exception error) => error.GetBaseException() is DllNotFoundException missing
        ? missing.Message.Split('\n').Skip(1).FirstOrDefault(static line => line != "" && !line.Contains('/')) ?? missing.Message
        : null;
}
