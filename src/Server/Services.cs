using Velmorra.Server.Access;
using Velmorra.Server.Gifts;
using Velmorra.Server.Levels;
using Velmorra.Server.Maps;
using Velmorra.Server.Players;
using Velmorra.Server.Reports;
using Velmorra.Server.Tables;

namespace Velmorra.Server;

static class Services
{
    public static IReadOnlyList<Service> All(ServerOptions options)
    {
        var gifts = new GiftService(options);
        var attendance = new AttendanceService();
        return
        [
            new BuildService(options), new AccessService(), new PlayerService([gifts, attendance]), gifts, attendance, new LevelService(), new TableService(options), new ReportService(),
            .. options.Levels is { } levels ? [new MapService(levels)] : (Service[])[],
        ];
    }
}
