using Velmorra.Data;
using Velmorra.Net;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Access;

/// <summary>Tells the game which of its builds may play.</summary>
sealed class BuildService(ServerOptions options) : Service
{
    public override void AddTo(Routes routes) => routes.AddShipped<ReqBase>("version/getBuildInfo", (packet, _) => Of(packet.user_version));

    /// <summary>If the options name a version of the game, only older ones must be updated.</summary>
    ResponsePacket_GetBuildInfo Of(string? version)
    {
        var build = options.Build ?? new();
        bool isNewEnough = Version.TryParse(version, out var asking) && Version.TryParse(build.android, out var needed) && asking >= needed;
        return isNewEnough ? build with { is_force_update = 0 } : build;
    }
}
