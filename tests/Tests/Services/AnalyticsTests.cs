/*
 * Checks the events the game sends by reading them back from the ReportService of a real server,
 * which the constructor starts along with a logged-in game. Most checks go through Sent, which
 * runs an action, plays the game until one more event of the given name has arrived, and returns
 * that event's parameters as raw JSON. The expected texts therefore pin the order and spelling of
 * the parameters as well as their values.
 */
using System.Text.Json;
using Velmorra.Analytics;
using Velmorra.Data;
using Velmorra.Server.Reports;
using Velmorra.Services;
using Velmorra.Tests.Net;
using Xunit;
using static Velmorra.Services.AppEventManager;

namespace Velmorra.Tests.Services;

/// <summary>What the game reports to the server that collects events.</summary>
public class AnalyticsTests : ServerTest
{
    public AnalyticsTests() => StartGame(StartServer(), static () => IsLoggedIn);

    [Fact]
    public void FixedParametersGoWithEveryEventUntilTheyAreRemoved()
    {
        // Names of fixed parameters ignore case: "season" replaces "Season" along with its 2.5, so
        // only "autumn" is sent. "Platform" is set too, but must not show up among the parameters.
        VelmoEvent.SetCustomFixedValue("Season", 2.5f);
        VelmoEvent.SetCustomFixedValue("season", "autumn");
        VelmoEvent.SetCustomFixedValue("mood", "calm");
        VelmoEvent.SetCustomFixedValue("Platform", "the record says it itself");
        // A parameter of the event itself wins over a fixed one of the same name, for this event
        // only: "Two" has "calm" again.
        Assert.Equal("""{"season":"autumn","mood":"tense"}""", Sent("One", static () => VelmoEvent.ReportCustom("One", [new("mood", "tense")])));

        VelmoEvent.RemoveCustomFixedValue("SEASON");
        Assert.Equal("""{"mood":"calm"}""", Sent("Two", static () => VelmoEvent.ReportCustom("Two", null)));

        VelmoEvent.RemoveAllCustomFixedValue();
        Assert.Equal("{}", Sent("Three", static () => VelmoEvent.ReportCustom("Three", null)));
    }

    [Fact]
    public void TheLoadingTellsWhetherThePlayerIsNewHere()
    {
        // The float goes out as text, rounded to seven digits and then padded to four decimals:
        // 1234.5678 becomes 1234.5680.
        Assert.Contains($"\"step\":3,\"success_response_time\":\"1234.5680\",\"success_count\":5,\"fail_count\":1,", Loading());
        // This is the second report since the start, and the flags are still true: they hold for
        // the whole run, not just until the first report.
        Assert.EndsWith($"\"uid\":{PlayerDataManager.UserID},\"uid_first_login\":true,\"device_first_login\":true,\"uid_version_first_login\":true,\"device_version_first_login\":true}}", Loading());

        EndGame();
        StartGame(Server!.Address, static () => IsLoggedIn);

        Assert.EndsWith("\"uid_first_login\":false,\"device_first_login\":false,\"uid_version_first_login\":false,\"device_version_first_login\":false}", Loading());

        string Loading() => Sent("loading_progress", static () => VelmoEvent.ReportLoadingProgress(3, 1234.5678f, 5, 1));
    }

    [Fact]
    public void AnAdIsReportedByItsKind() =>
        Assert.Equal("""{"ad_type":"interstitial"}""", Sent("ad_impression", static () => VelmoEvent.ReportAdImpression(EnumAdType.interstitial)));

    [Fact]
    public void AGrantMayHaveAnIdOfItsOwn()
    {
        // The id sticks to what is sent until EndTransaction, so the same grant is reported once
        // inside and once outside.
        StartTransaction("grant 7");
        Assert.Contains("\"tx_id\":\"grant 7\"", Sent("HARD_CURRENCY_EARNED", static () => SendAppEventCoinEarned(5, EarnedBy.Test, "", "")));
        EndTransaction();
        Assert.DoesNotContain("grant 7", Sent("HARD_CURRENCY_EARNED", static () => SendAppEventCoinEarned(5, EarnedBy.Test, "", "")));
    }

    /// <summary>Events that aren't for the collecting server, or only for a staging one, never get there.</summary>
    [Fact]
    public void EventsOfTheGameGoToWhomTheyAreFor()
    {
        Play(TestAppEvent);
        // Neither this event nor the one before may arrive. "All" is sent after them and waited
        // for, so they have had time to show up when Records is searched.
        Play(static () => SendAppEvent("Core", [], [], AppEventType.CoreService));
        Dictionary<string, object?> numbers = [];
        AppEventCommonParameters.SetCommonValueList(numbers, AppEvent_ValueType.USER_STAR_AMOUNT, AppEvent_ValueType.WINNING);
        Assert.Equal("""{"user_star_amount":"0"}""", Sent("All", () => SendAppEvent("All", [], numbers, AppEventType.All)));
        Assert.DoesNotContain(Records, static record => Name(record) is "Test" or "Core");

        // With the staging flag set, the same call that sent nothing above now reaches the server.
        PlayerDataManager.buildInfo = new() { is_staging = 1 };
        Assert.StartsWith("""{"winning":"0","user_id":""", Sent("Test", TestAppEvent));
    }

    IReadOnlyList<JsonElement> Records => Server!.Get<ReportService>().Records;

    static string Name(JsonElement record) => record.GetProperty("event_name").GetString()!;

    /// <summary>Reports something, and returns the parameters of the next event with this name.</summary>
    string Sent(string name, Action report)
    {
        // Counting first keeps an earlier event of the same name from ending the wait at once, as
        // when Loading runs twice in one test.
        int before = Records.Count(record => Name(record) == name);
        Play(report);
        PlayUntil(() => Records.Count(record => Name(record) == name) > before);
        return Records.Last(record => Name(record) == name).GetProperty("event_params").GetRawText();
    }
}
