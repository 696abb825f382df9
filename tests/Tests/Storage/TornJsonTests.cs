using System.Text;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Velmorra.Data;
using Velmorra.Engine.Storage;
using Xunit;

namespace Velmorra.Tests.Storage;

public sealed partial class TornJsonTests
{
    static readonly UserData record = new()
    {
        uid = 12345678, nickname = "Ann", coin = 4321, gid = 77, sync_version = 9,
        user_item_list = [new(4, 11), new(5, 22), new(6, 33)],
        user_episode_list = [new() { episode_id = 1, prop_id = 2, build_state = 1 }, new() { episode_id = 1, prop_id = 3, build_state = 1 }],
        user_receipt_list = [new() { key = "photo:1", received = 5, goods = [new(2, 50)] }],
    };

    /// <summary>
    /// Damages the text of a record at every place: by a single letter, or by a long stretch. All values outside the damage must be
    /// read as they were, and no value may be mistaken for another.
    /// </summary>
    [Theory]
    [InlineData('x', 1, 3)]
    [InlineData('"', 1, 3)]
    [InlineData(',', 1, 3)]
    [InlineData('}', 1, 3)]
    [InlineData('\0', 60, 10)]
    public void WhatLiesAroundTheDamageHolds(char wrong, int length, int most)
    {
        string text = Json.Write(record);
        var sound = Json.ToTree(record);
        string[] never = [.. Json.MembersOf(typeof(UserData)).Where(name => !sound.ContainsKey(name))];
        for (int at = 1; at + length < text.Length; at++)
        {
            var torn = new StringBuilder(text).Remove(at, length).Insert(at, new string(wrong, length)).ToString();
            var read = Json.ToTree(DamagedJson.ReadTorn<UserData>(torn, out var leftOut, out _)!);
            string[] lost = [.. leftOut.Select(static place => place.Split('.', '[')[1]).Except(never)];
            Assert.True(lost.Length <= most, $"{torn[Math.Max(0, at - 40)..Math.Min(torn.Length, at + length + 40)]} costs {string.Join(", ", lost)}");
            string[] other = [.. sound.Where(member => !lost.Contains(member.Key) && !JsonNode.DeepEquals(member.Value, read[member.Key]))
                .Select(static member => member.Key)];
            // A letter of a name or a digit may be wrong and still make sense.
            Assert.True(other.Length <= (leftOut.Count == 0 ? 1 : 0),
                $"{torn[Math.Max(0, at - 40)..Math.Min(torn.Length, at + length + 40)]} changes {string.Join(", ", other)}");
        }
    }

    /// <summary>
    /// A wrong letter in a name is corrected with the help of the names that the type has. This must work even if one name has
    /// turned into another, as "uid" into "gid".
    /// </summary>
    [Theory]
    [InlineData('x')]
    [InlineData('g')]
    [InlineData('u')]
    [InlineData('\\')]
    public void AWrongLetterInANameCostsNothing(char wrong)
    {
        string text = Json.Write(record);
        foreach (Match name in MemberName().Matches(text))
            for (int at = name.Index; at < name.Index + name.Length; at++)
            {
                string torn = text[..at] + wrong + text[(at + 1)..];
                // The letters x, g and u only change a name. A backslash also makes the text invalid, unless it forms an escape
                // with the next letter. Only the valid texts are tested here.
                if (wrong == '\\' && !"bfnrt".Contains(text[at + 1])) continue;
                var read = DamagedJson.ReadTorn<UserData>(torn, out var leftOut, out bool isDamaged)!;
                Assert.True(text == Json.Write(read) && leftOut.Count == 0 && isDamaged == (text != torn),
                    torn[Math.Max(0, at - 40)..Math.Min(torn.Length, at + 40)]);
            }
    }

    /// <summary>
    /// If a name appears twice, nobody knows which value is right, so neither is used. A list entry with such a name is left out as
    /// a whole.
    /// </summary>
    [Theory]
    [InlineData("\"coin\":4321", "\"coin\":4321,\"coin\":9", "coin")]
    [InlineData("\"item_value\":22", "\"item_value\":22,\"item_value\":9", "user_item_list")]
    [InlineData("\"item_value\":50", "\"item_value\":50,\"item_value\":9", "user_receipt_list")]
    public void OfTwoMembersWithOneNameNeitherIsTaken(string sound, string damaged, string part)
    {
        var read = Json.ToTree(DamagedJson.ReadTorn<UserData>(Json.Write(record).Replace(sound, damaged, StringComparison.Ordinal), out var leftOut, out _)!);
        Assert.Contains(leftOut, place => place.StartsWith($"$.{part}", StringComparison.Ordinal));
        Assert.Equal([part], Json.ToTree(record).Where(member => !JsonNode.DeepEquals(member.Value, read[member.Key])).Select(static member => member.Key));
        Assert.DoesNotContain(":9", read[part]!.ToJsonString(), StringComparison.Ordinal);
    }

    [Fact]
    public void WhatOtherVersionsWriteIsNoDamage()
    {
        string text = Json.Write(record);
        string other = text.Replace("\"coin\":", "\"purse\":{\"gold\":1},\"coin\":", StringComparison.Ordinal)
            .Replace("\"item_value\":", "\"item_colour\":7,\"item_value\":", StringComparison.Ordinal)
            .Replace("\"is_continue\":0,", "", StringComparison.Ordinal);
        var read = DamagedJson.ReadTorn<UserData>(other, out var leftOut, out bool isDamaged)!;
        Assert.Equal((text, 0, false), (Json.Write(read), leftOut.Count, isDamaged));
    }

    [GeneratedRegex("(?<=\")\\w+(?=\":)")]
    private static partial Regex MemberName();
}
