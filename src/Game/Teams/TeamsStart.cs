using Velmorra.Chat;
using Velmorra.Guild;

namespace Velmorra.Teams;

/// <summary>How teams come into the game.</summary>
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
