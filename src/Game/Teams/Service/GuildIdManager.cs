using Velmorra.Engine.Storage;
using Velmorra.Framework;

namespace Velmorra.Teams;

/// <summary>Which team the screens act on.</summary>
public sealed class GuildIdManager : SceneSingleton<GuildIdManager>
{
    /// <summary>0 without a team.</summary>
    public long Id { get; private set; }

    /// <summary>The team's, or the one chosen for a team that is being founded. From 1.</summary>
    public int Logo { get; private set; }

    /// <summary>Once in a team, whatever came after.</summary>
    public bool IsGuildJoined { get; private set; }

    public void SetId(long id)
    {
        Id = id;
        if (id == 0) return;
        Preferences.SetString("IsGuildJoin", "1");
        IsGuildJoined = true;
    }

    public void SetLogo(int logo) => Logo = logo;
}
