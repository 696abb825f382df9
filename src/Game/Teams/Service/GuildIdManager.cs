using Velmorra.Engine.Storage;
using Velmorra.Framework;

namespace Velmorra.Teams;

/// <summary>The team that the team screens work on: the player's own, or one that is being founded.</summary>
public sealed class GuildIdManager : SceneSingleton<GuildIdManager>
{
    const string JoinedKey = "IsGuildJoin";

    /// <summary>The id of the player's team; 0 without one.</summary>
    public long Id { get; private set; }

    /// <summary>The number of the team's logo, or of the one chosen for a team that is being founded. From 1.</summary>
    public int Logo { get; private set; }

    /// <summary>Whether the player has ever been in a team.</summary>
    public bool IsGuildJoined { get; private set; }

    /// <summary>Begins without a team. Only whether the player was ever in one is kept from earlier runs.</summary>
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
