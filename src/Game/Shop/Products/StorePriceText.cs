using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;

namespace Velmorra.Shop;

/// <summary>Keeps the price on a button as the store has it: while that can't tell, as it last was, or else as planned.</summary>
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
            string text = string.Create(CultureInfo.CurrentCulture, $"{price.Amount} {price.Currency}");
            button.Label.Text = text;
            button.Interactable = price.IsForSale;
            if (Preferences.GetString(KeyOf(specShopData)) != text) Preferences.SetString(KeyOf(specShopData), text);
        }
        else button.Label.Text = Preferences.GetString(KeyOf(specShopData), string.Create(CultureInfo.CurrentCulture, $"US$ {specShopData.price}"));
    }
}
