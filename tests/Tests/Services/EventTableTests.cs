/*
 * Calls the public static Send methods of AppEventManager by reflection, with made-up arguments,
 * and compares what reaches the server with events.txt. Names must match in both directions: an
 * event missing from the table fails the test just as one that never arrives. Records drops events
 * whose names have no capital letter, and takes the parameters listed under COMMON out of the
 * others. A new Send method therefore needs a line in events.txt.
 */
using System.Reflection;
using Module_3Match;
using Velmorra.Net;
using Velmorra.Server.Reports;
using Velmorra.Services;
using Velmorra.Tests.Net;
using Xunit;

namespace Velmorra.Tests.Services;

/// <summary>
/// Whoever reads the reports knows the events and their parameters by the names in events.txt. Each event is sent once, to the real
/// server.
/// </summary>
public class EventTableTests : ServerTest
{
    /// <summary>
    /// A line holds an event's name and then its parameters, parted by single spaces. A name that
    /// occurs twice makes ToDictionary throw.
    /// </summary>
    static readonly Dictionary<string, string[]> table = File.ReadAllLines(Path.Combine(AppContext.BaseDirectory, "Services", "events.txt"))
        .Select(line => line.Split(' ')).ToDictionary(words => words[0], words => words[1..]);

    [Fact]
    public void EveryEventArrivesUnderItsNames()
    {
        StartGame(StartServer(), static () => IsLoggedIn);
        // SampleLevel.Rules hands out InGameManager.Instance, so a level is entered before the
        // events are sent.
        EnterNextLevel();
        // The two methods left out are the general senders, which have no event name of their own
        // to look up.
        foreach (var send in typeof(AppEventManager).GetMethods(BindingFlags.Public | BindingFlags.Static)
            .Where(method => method.Name.StartsWith("Send")
                && method.Name is not (nameof(AppEventManager.SendVelmorraAppEvent) or nameof(AppEventManager.SendAppEvent))))
            Play(() => send.Invoke(null, [.. send.GetParameters().Select(Argument)]));
        // Waits at least 30 seconds (6000 times 5 ms) before giving up. COMMON is a line of the
        // table but no event, hence one less than its count.
        for (int i = 0; i < 6000 && Records().Count < table.Count - 1; i++) { Frames(1); Thread.Sleep(5); }
        // The loop ends as soon as the count is right, so these frames let surplus events arrive
        // and fail the comparison.
        Frames(90);

        var arrived = Records();
        Assert.Equal(table.Keys.Where(name => name != "COMMON").Order(), arrived.Keys.Order());
        foreach (var (name, keys) in arrived)
            Assert.True(table[name].Order().SequenceEqual(keys.Order()), $"{name}: {string.Join(' ', keys)}");
    }

    /// <summary>The parameters of each event that has arrived, without those that all events have.</summary>
    Dictionary<string, string[]> Records() => Server!.Get<ReportService>().Records
        .Select(record => (Name: record.GetProperty("event_name").GetString()!, Params: record.GetProperty("event_params")))
        .Where(record => record.Name.Any(char.IsUpper))
        .GroupBy(record => record.Name)
        .ToDictionary(same => same.Key, same => same.Last().Params.EnumerateObject().Select(one => one.Name).Except(table["COMMON"]).ToArray());

    /// <summary>
    /// An enum gives its second value, or its only one. Other types, such as numbers and bool, get
    /// their default; a class without a parameterless constructor would throw here and needs a case
    /// of its own.
    /// </summary>
    static object? Argument(ParameterInfo parameter) => parameter.ParameterType switch
    {
        var type when type == typeof(string) => "text",
        var type when type == typeof(IReportedLevel) => new SampleLevel(),
        var type when type == typeof(IReportedTeam) => new SampleTeam(),
        var type when type.IsEnum => Enum.GetValues(type).Cast<object>().ElementAt(Math.Min(1, Enum.GetValues(type).Length - 1)),
        var type => Activator.CreateInstance(type),
    };

    sealed class SampleLevel : IReportedLevel
    {
        public InGameManager Rules => InGameManager.Instance;
        public int GameId => 1;
        public int MapId => 1;
        public int Number => 1;
        public DateTime Started => DateTime.UtcNow;
        public int Streak => 0;
        public (int Moves, int Pieces, int Weight) AtStart => default;
        public string PreBoosters => "1,0,1";
        public int Uses(Booster.Type type) => 0;
        public int GetRemainMissionCount(int index) => 0;
        public string GetRemainMissionCountString() => "";
        public int GetTotalRemainMissionCount() => 0;
    }

    sealed class SampleTeam : IReportedTeam
    {
        public int Id => 1;
        public string Name => "";
        public int Score => 0;
        public bool IsActive => true;
        public bool IsOpen => true;
        public int RequiredLevel => 0;
        public IReadOnlyList<(int Uid, int Role, int Level, int Helps)> Members => [(1, 9, 1, 1)];
    }
}
