using Velmorra.Server.Requests;

namespace Velmorra.Server;

/// <summary>One of the things that the server does. Each lives in a folder of its own.</summary>
public abstract class Service
{
    /// <summary>SQL that makes what it stores, where it isn't there yet.</summary>
    public virtual string Tables => "";

    /// <summary>SQL that makes up for what a damaged file has lost, from what is left.</summary>
    public virtual string Mending => "";

    /// <summary>Before the first request, within a transaction.</summary>
    public virtual void Begin(Call call) { }

    /// <summary>Names its paths, and what answers them.</summary>
    public abstract void AddTo(Routes routes);
}
