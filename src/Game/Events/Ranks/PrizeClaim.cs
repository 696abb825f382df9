using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Net;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>
/// A claim to the prize for a rank. It is kept in <see cref="Dues"/> and resent until the server has replied. The server gives the same
/// reply each time, and the prize is paid exactly once.
/// </summary>
public sealed class PrizeClaim : IFromOutside
{
    public RankingEvent contest;
    public int year, week_number, contest_id, group_id, rank;

    public PrizeClaim() { }

    public PrizeClaim(TalentRewardAbleData show, int rank) =>
        (contest, year, week_number, contest_id, group_id, this.rank) =
            (RankingEvent.TalentShow, show.year, show.week_number, show.show_id, show.group_id, rank);

    public PrizeClaim(LeagueRewardAbleData league, int rank) =>
        (contest, contest_id, group_id, this.rank) = (RankingEvent.League, league.league_id, league.group_id, rank);

    string IFromOutside.Key => $"prize:{contest}:{year}:{week_number}:{contest_id}";

    /// <summary>Whether the player can still claim this prize in the lobby.</summary>
    bool IsOffered => contest == RankingEvent.League
        ? PlayerDataManager.RewardAbleLeagueEventData?.league_id == contest_id
        : PlayerDataManager.RewardAbleTalentEventData?.show_id == contest_id;

    /// <summary>Waits until the lobby shows nothing else, then resends the claims that the server hasn't answered.</summary>
    public static IEnumerator<Wait> SendLeftoversLater()
    {
        if (Dues.Of<PrizeClaim>().Count == 0) yield break;
        yield return Wait.Until(static () => UIManagerLobby.Instance is { IsComingHome: false, HasInput: true } && !PopupManager.Instance.IsOpendedPopup());
        SendLeftovers();
    }

    /// <summary>
    /// Resends the claims that the server hasn't answered, except for prizes that the player can still claim in the lobby.
    /// </summary>
    public static void SendLeftovers()
    {
        foreach (var claim in Dues.Of<PrizeClaim>())
            if (!claim.IsOffered) claim.Send(FlyHome, static () => { });
    }

    /// <summary>Lets a prize fly from the middle of the lobby to its counters.</summary>
    public static void FlyHome(List<SpecReward> prize)
    {
        if (prize.Count == 0 || !UIManagerLobby.IsLive) return;
        new HeldRewards().Hold(prize);
        UIManagerLobby.Instance.CreateRewardItem(prize);
    }

    /// <param name="answered">Called with what the player has got: nothing for a rank without a prize.</param>
    public void Send(Action<List<SpecReward>> answered, Action failed)
    {
        if (!NetworkRequest.CanAsk)
        {
            failed();
            return;
        }
        foreach (var earlier in Dues.Of<PrizeClaim>())
            if (earlier != this && (earlier.contest, earlier.contest_id) == (contest, contest_id)) Dues.Settle(earlier);
        Dues.Keep(this);
        PlayerDataManager.SaveUserData(uploadServer: false);
        if (contest == RankingEvent.League)
            NetworkRequest.RequestSetLeagueRankingReward(contest_id, group_id, reply => Take(reply.is_reward, answered), failed);
        else NetworkRequest.RequestSetTalentRankingReward(year, week_number, contest_id, group_id, reply => Take(reply.is_reward, answered), failed);
    }

    /// <summary>Gives the player the prize. The prize and the note that the claim is settled are saved together.</summary>
    void Take(int is_reward, Action<List<SpecReward>> answered)
    {
        // The player may have claimed the prize again since then, which replaces this claim. Or another player has logged in.
        if (!Dues.Of<PrizeClaim>().Contains(this)) return;
        var prize = is_reward == 1 ? SpecDataManager.Instance.GetRankingEventReward(contest, rank) : [];
        var (earnedBy, reason) = contest == RankingEvent.League ? (EarnedBy.League, "RewardByLuxury") : (EarnedBy.Talent, "RewardByTalent");
        bool isNew = PlayerDataManager.Receive(this, prize, earnedBy, reason, rank.ToString(CultureInfo.InvariantCulture));
        PlayerDataManager.SaveUserData(uploadServer: true);
        answered(isNew ? prize : []);
    }
}
