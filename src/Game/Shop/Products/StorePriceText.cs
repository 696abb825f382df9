using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;

namespace Velmorra.Shop;

/// <summary>
/// Shows a product's price on a button. The price comes from the store. If the store can't be asked, the button shows the last known price,
/// or else the price in the tables.
/// </summary>
public sealed class StorePriceText : Component
{
    IStore? store;
    SpecShop? specShopData;

    static string KeyOf(SpecShop product) => $"StorePrice_{product.InAppID}";

    public void SetSpecData(SpecShop product)
    {
        specShopData = product;
        UpdateText();
    }

    protected override void OnEnable()
    {
        (store = ShopStart.Store).StateChanged += UpdateText;
        UpdateText();
    }

    protected override void OnDisable() => store!.StateChanged -= UpdateText;

    void UpdateText()
    {
        if (specShopData == null) return;
        var button = (Button)Object;
        if (ShopStart.Store is { State: StoreState.Loaded } open && open.FindPrice(specShopData.InAppID) is { } price)
        {
            button.Label.Text = price.Text;
            button.Interactable = price.IsForSale;
            if (Preferences.GetString(KeyOf(specShopData)) != price.Text) Preferences.SetString(KeyOf(specShopData), price.Text);
        }
        else button.Label.Text = Preferences.GetString(KeyOf(specShopData), string.Create(Texts.Culture, $"US$ {specShopData.price}"));
    }
}
