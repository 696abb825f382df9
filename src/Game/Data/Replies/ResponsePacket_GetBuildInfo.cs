namespace Velmorra.Data;

/// <summary>Whether the build that asks has to be updated, and whether it plays on a staging server.</summary>
public sealed record ResponsePacket_GetBuildInfo
{
    /// <summary>-1: the server has nothing to say about builds.</summary>
    public int id = -1;
    public string? android;
    public string? ios;

    /// <summary>1: this build must be updated before it plays on.</summary>
    public int is_force_update;

    /// <summary>1: this build plays on the staging server.</summary>
    public int is_staging;

    /// <summary>The address of the staging server, ending in "/". Empty: it is the server that sent this reply.</summary>
    public string? staging_url;
}
