using Velmorra.Engine.Storage;
using Velmorra.Framework;

namespace Velmorra.Teams;

/// <summary>Which team the screens act on.</summary>
public sealed class GuildIdManager : SceneSingleton<GuildIdManager>
{
    const string JoinedKey = "IsGuildJoin";

    /// <summary>0 without a team.</summary>
    public long Id { get; private set; }

    /// <summary>The team's, or the one chosen for a team that is being founded. From 1.</summary>
    public int Logo { get; private set; }

    /// <summary>Once in a team, whatever came after.</summary>
    public bool IsGuildJoined { get; private set; }

    /// <summary>Of all that is known, only whether the player was ever in a team outlives the program.</summary>
    public void Init() => (Id, Logo, IsGuildJoined) = (0, 0, Preferences.GetString(JoinedKey) == "1");

    public void SetId(long id)
    {
        Id = id;
        if (id == 0) return;
        Preferences.SetString(JoinedKey, "1");
        IsGuildJoined = true;
    }

    public void SetLogo(int logo) => Logo = logo;
}
