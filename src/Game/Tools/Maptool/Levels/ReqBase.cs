namespace Module_3Match;

/// <summary>The platform and device that a request of the editor comes from. A request that saves something lacks them.</summary>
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
