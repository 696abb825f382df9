/*
 * Converts UTC instants on both sides of the two clock changes of 2024, around a turn of the year
 * and on a change day in 2027. Each row runs against both zones, so neither can drift from the
 * other unnoticed.
 */
using System.Globalization;
using Velmorra.Engine.Regional;
using Xunit;

namespace Velmorra.Tests.Engine;

/// <summary>
/// At 10:00 UTC in March the offset goes from -8 to -7 hours, so 03:00:00 follows 01:59:59.
/// </summary>
public class PacificTimeTests
{
    /// <summary>Checks both the system's time zone data and the built-in rule, for a system that has none.</summary>
    [Theory]
    [InlineData("2024-03-10 09:59:59", "2024-03-10 01:59:59")]
    [InlineData("2024-03-10 10:00:00", "2024-03-10 03:00:00")]
    [InlineData("2024-11-03 08:59:59", "2024-11-03 01:59:59")]
    [InlineData("2024-11-03 09:00:00", "2024-11-03 01:00:00")]
    [InlineData("2026-01-01 07:59:59", "2025-12-31 23:59:59")]
    [InlineData("2027-11-07 12:00:00", "2027-11-07 04:00:00")]
    public void TheClockTurnsTwiceAYear(string utc, string pacific) => Assert.All([PacificTime.Zone, PacificTime.BuiltIn()], zone =>
        Assert.Equal(pacific, TimeZoneInfo.ConvertTimeFromUtc(DateTime.Parse(utc, CultureInfo.InvariantCulture), zone)
            .ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture)));
}
