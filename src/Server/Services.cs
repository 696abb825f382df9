/*
 * Wires up the services of the server by constructor, creating each object before those that take
 * it. Helpers such as the roster and the team life are created once and passed on, so the services
 * that use them work with the same instance. The options decide whether the contests and the map
 * service are in the list.
 */
using Velmorra.Server.Access;
using Velmorra.Server.Chat;
using Velmorra.Server.Gifts;
using Velmorra.Server.Levels;
using Velmorra.Server.Maps;
using Velmorra.Server.Players;
using Velmorra.Server.Rankings;
using Velmorra.Server.Reports;
using Velmorra.Server.Tables;
using Velmorra.Server.Teams;

namespace Velmorra.Server;

static class Services
{
    /// <summary>
    /// Each call builds a new set, so services from two calls have only the options in common.
    /// </summary>
    public static IReadOnlyList<Service> All(ServerOptions options)
    {
        var tables = new ShippedTables(options);
        // A game's own server has the same files as the game, which then loads none of them.
        if (!options.IsOwn) tables.NeedWhole();
        var roster = new Roster(tables);
        var lines = new MateLines(options.Assets);
        var talk = new MateTalk(roster, lines);
        var life = new TeamLife(new(roster), new(roster), talk);
        var help = new HelpService(life);
        var membership = new TeamMembership(roster, life, new(roster, lines, options.Assets));
        var gifts = new GiftService(tables);
        var attendance = new AttendanceService();
        var album = new AlbumService();
        // The league and the table service get this same season. Without contests, the table
        // service gets null instead.
        var season = new LeagueSeason(tables);
        // If empty, the spreads below add nothing to the players, the levels or the list.
        Contest[] contests = options.HoldsContests ? [new TalentShowService(tables), new LeagueService(tables, season)] : [];
        return
        [
            new BuildService(options), new AccessService(),
            new PlayerService(options, tables, [gifts, attendance, album, membership, help, .. contests], membership), gifts, attendance, album,
            new LevelService([membership, .. contests]),
            membership, new TeamFinder(roster, life), new TeamLeadership(roster, life), help, new ChatService(roster, life, talk),
            .. contests, new RankingService(tables, life), new TableService(tables, options.HoldsContests ? season : null), new ReportService(),
            .. options.Levels is { } levels ? [new MapService(levels, options.Assets)] : (Service[])[],
        ];
    }
}
