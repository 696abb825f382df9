using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Net;

namespace Velmorra.Analytics.Data;

/// <summary>An object that is kept in a pool, and made ready each time it is taken out.</summary>
public interface IPool
{
    void OnSpawn();
}

/// <summary>The base of all reports, with what each of them tells of the game that sends it.</summary>
public abstract class ReqBase(string event_name) : IPool
{
    public string event_name = event_name;
    public string? token = VelmoAuth.Token;

    /// <summary>A hash of the device's id. The id itself is never sent, since it is a guest's only key to the game.</summary>
    public string device_id = DeviceIdHolderWrapper.Hash;
    public long custom_user_id;
    public string bundle_id = AppInfo.Identifier;
    public string app_version = AppVersion.Text;
    public string platform = "android";

    public virtual void OnSpawn() => custom_user_id = VelmoAuth.UID;
}

/// <summary>An event of the game, to which its own parameters are added.</summary>
public sealed class ReqCustom() : ReqBase("");
