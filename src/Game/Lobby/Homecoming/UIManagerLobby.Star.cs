using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.UI;
using static Velmorra.Data.GameEndInfo;

namespace Velmorra.Lobby;

/// <summary>The star of the level, or the tiaras of a league, and the coins.</summary>
public sealed partial class UIManagerLobby
{
    const float FirstLook = 0.6f, CoinsAfterStar = 0.9f, AboveFlight = 130;

    StarPanel StarPanel => stars.Get<StarPanel>()!;

    /// <summary>The record has it already: the counter waits until it lands.</summary>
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
        // It may land after a login has put another lobby in the place of this one.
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
                Seconds = 0.7f, SpawnDelay = 0.7f, Radius = 70, Bends = true, Hangs = true, Pops = true, Landed = () => league.Count(count), Done = landing.Land,
            });
            if (count > 1) PointText.Show(ItemGetTween.Instance.trParentPos, count, new(0, AboveFlight));
        }
    }

    /// <summary>Beside the star, a moment later.</summary>
    IEnumerator<Wait> GetClearCoin(GameEndInfo won)
    {
        if (won.coinCount == 0) yield break;
        yield return Wait.Seconds(CoinsAfterStar);
        var landing = new Landing();
        RewardFlights.SendCoins(EarnedRewards.PayCoins(won), default, coinCurrency, landing.Land, delay: 0.1f);
        yield return landing.Over;
    }
}
