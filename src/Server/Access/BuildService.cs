using Velmorra.Data;
using Velmorra.Net;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Access;

/// <summary>Tells the game which of its builds may play.</summary>
sealed class BuildService(ServerOptions options) : Service
{
    public override void AddTo(Routes routes) =>
        routes.AddShipped<ReqBase>("version/getBuildInfo", (_, _) => options.Build ?? new ResponsePacket_GetBuildInfo());
}
