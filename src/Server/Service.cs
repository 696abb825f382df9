using Velmorra.Server.Requests;

namespace Velmorra.Server;

/// <summary>A part of the server, with its own paths and its own tables in the database.</summary>
public abstract class Service
{
    /// <summary>SQL that creates the service's tables if they don't exist yet.</summary>
    public virtual string Tables => "";

    /// <summary>SQL that restores what a damaged file has lost, as far as the remaining data allows.</summary>
    public virtual string Mending => "";

    /// <summary>Called within a transaction before the first request, and again after the file was repaired.</summary>
    public virtual void Begin(Call call) { }

    /// <summary>Adds the service's paths, and the functions that answer them.</summary>
    public abstract void AddTo(Routes routes);
}
