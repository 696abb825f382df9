using System.Globalization;
using Velmorra.Net;

namespace Velmorra.Chat;

/// <summary>The chat believes whoever brings the signed word of the server.</summary>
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
