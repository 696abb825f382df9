namespace Velmorra.Analytics;

/// <summary>The mobile network that the device is in. A desktop is in none.</summary>
static class CarrierInfo
{
    public static int GetNetworkOperator() => 0;
}
