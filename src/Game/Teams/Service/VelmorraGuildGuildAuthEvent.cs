using Velmorra.Net;

namespace Velmorra.Guild;

/// <summary>
/// Gives each new token of the player to <see cref="VelmorraGuild"/>, which sends it with its requests to prove who asks.
/// </summary>
public static class VelmorraGuildGuildAuthEvent
{
    public static void RuntimeInit()
    {
        VelmoAuth.OnAuth += OnAuth;
        VelmoAuth.OnAuthClear += OnAuthClear;
    }

    static void OnAuth(AuthData auth)
    {
        VelmorraGuild.SetPushUrl(auth.GetSpecOptionValue("guild_push_url"));
        VelmorraGuild.SetJWT(auth.BearerJWT);
    }

    static void OnAuthClear()
    {
        VelmorraGuild.SetPushUrl("");
        VelmorraGuild.SetJWT("");
    }
}
