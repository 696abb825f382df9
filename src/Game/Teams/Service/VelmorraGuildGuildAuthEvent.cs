using Velmorra.Net;

namespace Velmorra.Guild;

/// <summary>The team service believes whoever brings the signed word of the server.</summary>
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

    static void OnAuthClear() => VelmorraGuild.SetPushUrl("");
}
