using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.UI;
using static Velmorra.Data.GameEndInfo;

namespace Velmorra.Lobby;

/// <summary>Flies what every level brings to its place in the lobby: the star, or the tiaras of a league, and the coins.</summary>
public sealed partial class UIManagerLobby
{
    const float FirstLook = 0.6f, CoinsAfterStar = 0.9f, AboveFlight = 130;

    StarPanel StarPanel => stars.Get<StarPanel>()!;

    /// <summary>Leaves the new star out of the counter until it has landed. The player owns it already.</summary>
    void HoldStar()
    {
        StarPanel.autoText = false;
        StarPanel.Show(PlayerDataManager.Star - 1);
    }

    IEnumerator<Wait> GetStar(GameEndInfo won)
    {
        var landing = new Landing();
        int tiaras = EarnedRewards.Pay(won, EventType.League);
        if (won.isLeague) FlyTiaras(tiaras, landing);
        else FlyStar(() =>
        {
            CountStar();
            landing.Land();
        });
        yield return Run(GetClearCoin(won));
        yield return landing.Over;
        if (!won.isLeague) CountStar();
    }

    void CountStar()
    {
        // A login may have opened another lobby before the star lands.
        if (!stars.IsRunning) return;
        StarPanel.autoText = true;
        StarPanel.Refresh();
    }

    void FlyStar(Action landed) => ItemGetTween.Instance.ShowGetItemffect(new()
    {
        Kind = ShowGetItemType.Beizer, Reward = ItemType.Star, Target = stars,
        StartScale = 1.5f, EndScale = 0.5f, Seconds = 0.7f, SpawnDelay = 0.7f, Bends = true, Hangs = true, Pops = true, Done = landed,
    });

    void FlyTiaras(int count, Landing landing)
    {
        if (count == 0 || ButtonOf(EventType.League) is not { } league) landing.Land();
        else
        {
            ItemGetTween.Instance.ShowGetItemffect(new()
            {
                Kind = ShowGetItemType.Beizer, Reward = ItemType.Tiara, Amount = count, Target = (Rect)league, StartScale = 1.5f, EndScale = 0.5f,
                Seconds = 0.7f, SpawnDelay = 0.7f, Radius = 70, Bends = true, Hangs = true, Pops = true,
                Landed = () => league.Count(count), Done = landing.Land,
            });
            if (count > 1) PointText.Show(ItemGetTween.Instance.trParentPos, count, new(0, AboveFlight));
        }
    }

    /// <summary>Pays the level's coins and flies them to their counter, a moment after the star.</summary>
    IEnumerator<Wait> GetClearCoin(GameEndInfo won)
    {
        if (won.coinCount == 0) yield break;
        yield return Wait.Seconds(CoinsAfterStar);
        var landing = new Landing();
        RewardFlights.SendCoins(EarnedRewards.PayCoins(won), default, coinCurrency, landing.Land, delay: 0.1f);
        yield return landing.Over;
    }
}
