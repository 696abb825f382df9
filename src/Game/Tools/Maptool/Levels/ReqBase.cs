namespace Module_3Match;

/// <summary>What each request of the editor says of itself.</summary>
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
