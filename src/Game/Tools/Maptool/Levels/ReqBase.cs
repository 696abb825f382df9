namespace Module_3Match;

/// <summary>What all requests of the editor hold: the platform and device that they come from.</summary>
public class ReqBase
{
    public string platform = GetStoreMarket();
    public string? device_id = NetworkManager.DeviceId;

    public static string GetStoreMarket() => "android";
}

/// <summary>Asks for all levels of one <see cref="MaptoolManager.MapType"/>.</summary>
public sealed class ReqAllMapLoad : ReqBase
{
    public int map_type;
}
