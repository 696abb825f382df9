using Velmorra.Engine.Storage;
using Velmorra.Framework;

namespace Velmorra.Teams;

/// <summary>The team that the team screens work with: the player's own, or a new team that the player is founding.</summary>
public sealed class GuildIdManager : SceneSingleton<GuildIdManager>
{
    const string JoinedKey = "IsGuildJoin";

    /// <summary>The id of the player's team; 0 without one.</summary>
    public long Id { get; private set; }

    /// <summary>The number of the team's logo, from 1. While the player founds a team, this is the chosen logo.</summary>
    public int Logo { get; private set; }

    /// <summary>Whether the player has ever been in a team.</summary>
    public bool IsGuildJoined { get; private set; }

    /// <summary>Starts without a team. Only remembers from earlier runs whether the player has ever been in a team.</summary>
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
