using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.Level;

/// <summary>What levels ask of the rooms above. Each puts itself here when it starts.</summary>
public static class LevelNeeds
{
    sealed class Nobody : ILevelLobby;

    /// <summary>Until there is a shop, it says at least what is missing.</summary>
    sealed class ClosedShop : ILevelShop
    {
        public void OfferCoins(int missing) => Tell("Shop_NoCoins", missing);

        public void OfferLives() => Tell("Lobby_NoLives", (int)Math.Max(1, (PlayerDataManager.RemainLifeRecoverSecond + 59) / 60));

        static void Tell(string term, int number) => ((PopupNotice)PopupManager.Instance.Open(E_Popup.PopupNotice, isCanOverlay: true, isOverlay: true))
            .SetNoticeDesc(Texts.Get(term + "_Title"), string.Format(CultureInfo.CurrentCulture, Texts.Get(term + "_Desc"), number));
    }

    static LevelNeeds()
    {
        GameLoop.OnReset(Reset);
        Reset();
    }

    public static ILevelLobby Lobby { get; set; } = null!;
    public static ILevelShop Shop { get; set; } = null!;

    static void Reset()
    {
        Lobby = new Nobody();
        Shop = new ClosedShop();
    }
}
