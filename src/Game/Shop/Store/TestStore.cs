using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Shop;

/// <summary>
/// Stands in for a real store. It asks the player to confirm a purchase, but charges nothing. Its prices come from the tables.
/// </summary>
public sealed class TestStore : IStore
{
    /// <summary>
    /// The store's names of the products, in the order of <see cref="InAppID"/> from <see cref="InAppID.CoinPackage1"/> on.
    /// </summary>
    static readonly string[] keys = Array.ConvertAll<string, string>(
    [
        "coin_package_1", "coin_package_2", "coin_package_3", "coin_package_4", "coin_package_5",
        "coin_1", "coin_2", "coin_3", "coin_4", "coin_5", "coin_6", "vip_pass", "coin_package_0", "warm_welcome",
        "dont_give_up_1", "dont_give_up_2", "hard_level", "weekend", "coin_package_6", "hard_level_vip", "episode_clear",
    ], static name => "velmorra." + name);

    public event Action<(InAppID Product, string Place)>? Purchased;

    /// <summary>Never raised: the state of this store doesn't change.</summary>
    public event Action? StateChanged { add { } remove { } }

    public StoreState State => StoreState.Loaded;

    public void Load() { }

    public InAppID FindProduct(string? productKey) => (InAppID)(Array.IndexOf(keys, productKey) + 1);

    public string? FindKey(InAppID product) => keys.ElementAtOrDefault((int)product - 1);

    public StorePrice? FindPrice(InAppID product) =>
        SpecDataManager.Instance.GetShopData(product) is { } row ? new((decimal)row.price, "USD", IsForSale: true) : null;

    public void Buy(
        InAppID product, string place, Action succeeded, Action failed,
        IReadOnlyList<(ItemType type, int amount)>? extras = null, bool isMore = false) =>
        Sell(product, place, succeeded, failed, extras, isMore).Forget();

    async Task Sell(InAppID product, string place, Action succeeded, Action failed, IReadOnlyList<(ItemType type, int amount)>? extras, bool isMore)
    {
        if (SystemDialog.IsUp || SpecDataManager.Instance.GetShopData(product) is not { } row || !await Ask(row))
        {
            failed.Raise(this);
            return;
        }
        Purchase.Complete(row, place, extras, isMore);
        succeeded.Raise(this);
        Purchased.Raise(this, (product, place));
    }

    async Task<bool> Ask(SpecShop row)
    {
        int answer = await SystemDialog.Ask(
            Texts.Get(row.item_name ?? ""), $"{FindPrice(row.InAppID)?.Text}\n\n{Texts.Get("Store_Desc")}",
            Texts.Get("Store_Get"), Texts.Get("Store_Cancel"));
        return answer == 0;
    }
}
