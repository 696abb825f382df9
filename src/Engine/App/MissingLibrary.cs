namespace Velmorra.Engine;

/// <summary>One of the system's own libraries, which a Linux machine without a desktop may lack.</summary>
public static class MissingLibrary
{
    /// <summary>
    /// What the system says of it, as "libfontconfig.so.1: cannot open shared object file". Null if something else went wrong.
    /// The runtime lists all that it has tried; only what was asked for by somebody else stands there without a folder.
    /// </summary>
    public static string? Find(Exception error) => error.GetBaseException() is DllNotFoundException missing
        ? missing.Message.Split('\n').Skip(1).FirstOrDefault(static line => line != "" && !line.Contains('/')) ?? missing.Message
        : null;
}
