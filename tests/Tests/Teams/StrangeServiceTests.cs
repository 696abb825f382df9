using Velmorra.Chat;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Guild;
using Velmorra.Net;
using Velmorra.Teams;
using Velmorra.Tests.Net;
using Xunit;

namespace Velmorra.Tests.Teams;

/// <summary>Team services of another make may refuse the token that the server has signed for the player.</summary>
public sealed class StrangeServiceTests : TeamGame
{
    [Fact]
    public void OneNewTokenIsTriedForTeams()
    {
        ComeHome();
        // By then the server's own team service has replied to everything, and another service can take its place.
        PlayUntil(static () => GuildManager.Instance.guildList.Count > 0);
        // The refusal is in the body: HTTP says 200, and code 9001 makes the game fetch a new
        // token.
        using var service = new Answering(200, """{"code":9001}""");
        GameSettings.Current.teamServer = service.Address;
        VelmorraGuild.RuntimeInit();
        int tokens = CountTokens();
        Play(Page.InitGuildUI);
        PlayUntil(() => service.Asked.Count == 2);
        // Two requests are the first try and one repeat with the new token. Ten more seconds show
        // that no third follows.
        PlayFor(10);
        Assert.Equal((2, tokens + 1), (service.Asked.Count, CountTokens()));
    }

    [Fact]
    public void ATokenThatNeverCameIsAskedForAgain()
    {
        ComeHome();
        PlayUntil(static () => GuildManager.Instance.guildList.Count > 0);
        using Answering service = new(200, """{"code":9001}"""), signer = new(500, "");
        (GameSettings.Current.teamServer, GameSettings.Current.authServer) = (service.Address, signer.Address);
        VelmorraGuild.RuntimeInit();
        int tokens = CountTokens();
        Play(Page.InitGuildUI);
        PlayUntil(() => signer.Asked.Count == 10);
        // Lets the failed tries come to rest, so that the token awaited below belongs to the
        // second opening of the page.
        PlayFor(10);

        GameSettings.Current.authServer = "";
        Play(Page.InitGuildUI);
        PlayUntil(() => CountTokens() > tokens);
    }

    [Fact]
    public void TheChatIsTriedEveryTenSeconds()
    {
        ComeHome();
        using var chat = new Answering(401, "");
        VelmoAuth.OnAuth += _ => VelmoChat.SetGuildWebSocketUrl($"ws{chat.Address["http".Length..]}");
        int team = FoundTalkers();
        Play(() => Page.SetGuildJoinGuild(new() { guild_id = team }, null));
        PlayUntil(() => chat.Asked.Count > 0);
        PlayFor(35);
        // Tries at 0, 10, 20 and 30 seconds would make four. The range leaves some room, but
        // catches a game that gives up or tries without a pause.
        Assert.InRange(chat.Asked.Count, 3, 7);
    }

    [Fact]
    public void AChatThatTakesNoLifeSaysWhy()
    {
        ComeHome();
        using var chat = new ChatHost();
        VelmoChat.SetGuildWebSocketUrl(chat.Address);
        int team = FoundTalkers();
        Play(() => Page.SetGuildJoinGuild(new() { guild_id = team }, null));
        PlayUntil(() => chat.Heard.Length > 0);
        // The card's timestamp, 40, is what FindEnergyRequestKey looks for below, so the two
        // numbers must match.
        chat.Say("""{"action":"enter","history":{"items":[{"timestamp":40,"uid":9,"message_type":100,"extra_param":{"requestCount":5}}]}}""");
        PlayUntil(static () => ChatManager.Instance.IsReady);
        Play(static () => ChatManager.Instance.SendHelp(GuildManager.Instance.FindEnergyRequestKey(40)!));
        // The first frame heard was for entering, the second is the help. The error must come
        // after it, to count as its answer.
        PlayUntil(() => chat.Heard.Length > 1);
        chat.Say("""{"action":"error","statusCode":9009}""");
        PlayUntil(static () => LastToast == Texts.Get("GuildErrorMessage_MaxReceiveCount"));
        Assert.False(PopupManager.Instance.IsOpendedPopup());
    }

    int tokens;

    /// <summary>
    /// Counting begins with the first call, so a test calls this before the token it waits for.
    /// Tokens from coming home aren't included.
    /// </summary>
    int CountTokens()
    {
        if (tokens == 0) VelmoAuth.OnAuth += _ => tokens++;
        return tokens;
    }

    /// <summary>
    /// Measures the game's time, not the real time.
    /// </summary>
    static void PlayFor(float seconds)
    {
        float end = Time.Now + seconds;
        PlayUntil(() => Time.Now > end);
    }
}
