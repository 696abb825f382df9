using Velmorra.Engine;

namespace Velmorra.Analytics.Data;

/// <summary>Reports once a minute that the game runs.</summary>
public sealed class ReqSession() : ReqBase("session")
{
    public sealed class Params
    {
        public string at = "";
    }

    public Params event_params = new();

    public override void OnSpawn()
    {
        base.OnSpawn();
        event_params.at = VelmoEvent.ScreenView;
    }
}

public sealed class ReqUserInfo() : ReqBase("user_info")
{
    public sealed class Params
    {
        public string store_country = StoreInfo.GetStoreCountryCode();
    }

    public Params event_params = new();
}

/// <summary>Reports a step that the player has reached on the way into the game.</summary>
public sealed class ReqProgress() : ReqBase("progress")
{
    public sealed class Params
    {
        public int step;
        public bool init;
        public string device_model = DeviceInfo.Model;
        public int network_code = CarrierInfo.GetNetworkOperator();
        public bool is_wifi;
    }

    public Params event_params = new();
}

public sealed class ReqPlayCount() : ReqBase("play_count")
{
    public sealed class Params
    {
        public string type = "";
    }

    public Params event_params = new();
}

/// <summary>Reports how well requests to the server work while the game loads.</summary>
public sealed class ReqLoadingProgress() : ReqBase("loading_progress")
{
    public sealed class Params
    {
        public string device_model = DeviceInfo.Model;
        public int network_code = CarrierInfo.GetNetworkOperator();
        public int step;

        /// <summary>How long all answered requests have taken together, in seconds.</summary>
        public string success_response_time = "";
        public int success_count;
        public int fail_count;
        public bool is_wifi;
        public long uid;
        public bool uid_first_login;
        public bool device_first_login;
        public bool uid_version_first_login;
        public bool device_version_first_login;
    }

    public Params event_params = new();
}

public sealed class ReqAdImpression() : ReqBase("ad_impression")
{
    public sealed class Params
    {
        public string ad_type = "";
    }

    public Params event_params = new();
}
