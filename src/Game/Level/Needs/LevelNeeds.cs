using System.Globalization;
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
        public void OfferCoins(int missing) => ((PopupNotice)PopupManager.Instance.Open(E_Popup.PopupNotice, isCanOverlay: true, isOverlay: true))
            .SetNoticeDesc(Texts.Get("Shop_NoCoins_Title"), string.Format(CultureInfo.CurrentCulture, Texts.Get("Shop_NoCoins_Desc"), missing));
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
