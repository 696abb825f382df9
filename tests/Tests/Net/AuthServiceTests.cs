using Velmorra.Data;
using Velmorra.Guild;
using Velmorra.Net;
using Xunit;

namespace Velmorra.Tests.Net;

public sealed class AuthServiceTests : ServerTest
{
    /// <summary>
    /// The settings may name an authentication service. If the game is to ask it, the service gets the game's own token, never the
    /// player's session, with which it could play as the player. Otherwise the game sends it nothing.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ANamedServiceIsAskedInThePlaceOfTheGameServer(bool isAsked)
    {
        using var service = new Answering(200,
            """{"data":{"app_id":4,"jwt":"signed","spec_option":[{"option_id":"guild_push_url","option_value":"http://push/"}]}}""");
        var settings = GameSettings.Current;
        (settings.authServer, settings.authToken, settings.asksAuthServer) = (service.Address, "app", isAsked);
        StartGame(StartServer(), () => IsLoggedIn && (VelmoAuth.AuthData != null || !isAsked));
        // Without a signature the team service refuses the player. Even then the game doesn't ask the authentication service.
        if (!isAsked)
        {
            Task? search = null;
            Play(() => search = VelmorraGuild.SearchGuild(new(uid: PlayerDataManager.UserID, search_name: "a")));
            PlayUntil(() => search!.IsCompleted);
        }
        Frames(60);

        Assert.Equal(isAsked ? ["guild_push_url"] : null, VelmoAuth.AuthData?.GetAllSpecOptionId());
        Assert.Equal(isAsked ? [("/auth", $$$"""{"token":"app","extra_param":{"uid":{{{PlayerDataManager.UserID}}}}}""", null)] : [], service.Asked);
    }
}
