/*
 * Gives BalancePanel the coin icon, the coin balance and the event on which it rereads that
 * balance.
 */
using Velmorra.Data;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

public sealed class CoinPanel() : BalancePanel("Icon_Coin", PlayerDataManager.EventType.CoinChanged)
{
    protected override int Balance => PlayerDataManager.Coin;

    public static Rect Build(Action? openShop) => new CoinPanel().Framed(openShop);
}
