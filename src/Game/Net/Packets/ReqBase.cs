using Velmorra.Data;

namespace Velmorra.Net;

/// <summary>What every request tells about the game that sends it.</summary>
public class ReqBase
{
    public string platform = GetStoreMarket();
    public string device_id = DeviceIdHolderWrapper.DeviceId;
    public string user_version = AppVersion.Text;
    public string auth_platform = "guest";
    public int uid = PlayerDataManager.UserID;
    public int timestamp = (int)PlayerNeeds.Clock.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>What the server calls the store that the build is for.</summary>
    public static string GetStoreMarket() => "android";
}
