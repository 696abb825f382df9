using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Guild.Net;
using Velmorra.Net;

namespace Velmorra.Teams;

/// <summary>
/// Finds out whether a team has accepted the player. The server doesn't tell by itself, so the game asks every few seconds.
/// </summary>
public sealed partial class MNTeam
{
    const string AwaitedKey = "TeamAnswerAwaited";
    const float BetweenQuestions = 5;

    /// <summary>
    /// Remembers whether the player waits for a team's answer. The answer may come during a level or while the game is closed.
    /// </summary>
    static void AwaitAnswer(bool isAwaited)
    {
        if (Preferences.GetBool(AwaitedKey) == isAwaited) return;
        Preferences.SetBool(AwaitedKey, isAwaited);
        Preferences.FlushInBackground();
    }

    IEnumerator<Wait> AskForAnswers()
    {
        while (true)
        {
            yield return Wait.Seconds(BetweenQuestions);
            if (PlayerDataManager.guild_id == 0 && pendingList.Count > 0)
                NetworkRequest.RequestGuildJoinReqest(static reply => Show(page => page.Compare(reply.pending_list ?? []).Forget()), null);
        }
    }

    /// <summary>
    /// Checks whether a team has answered. Shows the team if it has accepted the player, or tells the player about a refusal.
    /// </summary>
    async Task Compare(List<PendingList> stillAsked)
    {
        if (pendingList.Find(asked => !stillAsked.Exists(team => team.guild_id == asked.guild_id)) is not { } answered) return;
        pendingList = stillAsked;
        SetPendingList();
        if (!await CreateViewGuildList() || !this.IsAlive() || PlayerDataManager.guild_id != 0) return;
        RefreshTeams();
        Run(Tell(TextOf("Team_Message_Declined", answered.name)));
    }

    /// <summary>
    /// Tells a player who has waited for the answer that the team has accepted them. The message appears on every page of the lobby.
    /// </summary>
    void TellAccepted(GuildInfoInfoData team)
    {
        if (!Preferences.GetBool(AwaitedKey)) return;
        AwaitAnswer(false);
        talk.HasNews = !talk.IsRunning;
        Run(Tell(TextOf("Team_Message_Accepted", team.name)));
    }

    static string TextOf(string term, string? team) => Texts.Get(term).Replace("{Team}", team, StringComparison.Ordinal);

    static IEnumerator<Wait> Tell(string text)
    {
        yield return Wait.Until(static () => Lobby is { IsComingHome: false, HasInput: true } && !PopupManager.Instance.IsOpendedPopup());
        Lobby.ShowSimpleAlert(text, 0);
    }
}
