/*
 * Checks that three-letter country codes turn into two-letter ones in either case, and that
 * unknown, empty or null codes give an empty string.
 */
using Velmorra.Analytics;
using Xunit;

namespace Velmorra.Tests.Services;

public class CountryTests
{
    [Theory]
    [InlineData("gbr", "GB")]
    [InlineData("ESH", "EH")]
    [InlineData("XYZ", "")]
    [InlineData("", "")]
    [InlineData(null, "")]
    public void CountriesHaveTwoCodes(string? three, string two) => Assert.Equal(two, Country.Convert3To2(three));
}
