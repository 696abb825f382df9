namespace Velmorra.Analytics;

/// <summary>The store that the game comes from. None of our stores tells in which country it sells.</summary>
static class StoreInfo
{
    public static string GetStoreCountryCode() => "";
}
