using Velmorra.Chat;
using Velmorra.Guild;

namespace Velmorra.Teams;

/// <summary>Connects the teams with the rest of the game, when it starts.</summary>
public static class TeamsStart
{
    public static void Fill()
    {
        VelmorraGuild.RuntimeInit();
        VelmorraGuildGuildAuthEvent.RuntimeInit();
        VelmoChatAuthEvent.RuntimeInit();
        TeamAtHome.Fill();
    }
}
