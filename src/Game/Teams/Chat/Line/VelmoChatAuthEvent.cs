using System.Globalization;
using Velmorra.Net;

namespace Velmorra.Chat;

/// <summary>
/// Gives the player's id and each new token to <see cref="VelmoChat"/>, which needs them to connect to the chat's server.
/// </summary>
public static class VelmoChatAuthEvent
{
    public static void RuntimeInit()
    {
        VelmoAuth.OnAuth += OnAuth;
        VelmoAuth.OnAuthClear += VelmoChat.Clear;
        VelmoAuth.OnUID += VelmoChat.SetUID;
    }

    static void OnAuth(AuthData auth)
    {
        VelmoChat.SetToken(auth.JWT);
        VelmoChat.SetGuildWebSocketUrl(auth.GetSpecOptionValue("chat_guild_wss_url"));
        VelmoChat.SetAppId(auth.AppId.ToString(CultureInfo.InvariantCulture));
    }
}
