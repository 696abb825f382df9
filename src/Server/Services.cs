using Velmorra.Server.Access;
using Velmorra.Server.Gifts;
using Velmorra.Server.Levels;
using Velmorra.Server.Maps;
using Velmorra.Server.Players;
using Velmorra.Server.Rankings;
using Velmorra.Server.Reports;
using Velmorra.Server.Tables;

namespace Velmorra.Server;

static class Services
{
    public static IReadOnlyList<Service> All(ServerOptions options)
    {
        var tables = new ShippedTables(options);
        var gifts = new GiftService(tables);
        var attendance = new AttendanceService();
        var album = new AlbumService();
        Contest[] contests = options.HoldsContests ? [new TalentShowService(tables), new LeagueService(tables)] : [];
        return
        [
            new BuildService(options), new AccessService(), new PlayerService([gifts, attendance, album, .. contests]), gifts, attendance, album, new LevelService(contests),
            .. contests, new RankingService(tables), new TableService(tables, options.HoldsContests ? new LeagueSeason(tables) : null), new ReportService(),
            .. options.Levels is { } levels ? [new MapService(levels)] : (Service[])[],
        ];
    }
}
