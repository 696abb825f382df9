using Velmorra.Data;
using Velmorra.Teams;
using Velmorra.UI;

namespace Velmorra.Server.Teams;

/// <summary>
/// Checks what players enter about a team. The game's forms allow only valid input, so invalid input doesn't come from the game.
/// </summary>
static class TeamForm
{
    const int ShortestName = 3, LongestName = 30;

    public static void CheckName(string? name)
    {
        if (name is not { Length: >= ShortestName and <= LongestName } || !name.All(char.IsAsciiLetterOrDigit) || BadWords.AreIn(name)) throw Refuse.Unreadable;
    }

    /// <param name="highestMinimum">
    /// The highest level that a team may demand. This is the leader's own level, or what the team demands already if that is higher.
    /// </param>
    public static void Check(TeamPacket packet, int highestMinimum)
    {
        bool isSound = packet.logo is >= 1 and <= MNRes.LogoCount && packet.type is (int)GuildTypeEnum.Type_Public or (int)GuildTypeEnum.Type_Private
            && packet.minimum_level >= 0 && packet.minimum_level <= highestMinimum && IsLine(packet.comment) && !BadWords.AreIn(packet.comment);
        if (!isSound) throw Refuse.Unreadable;
    }

    static bool IsLine(string? text) => text != null && TeamTexts.Shorten(text, TeamTexts.CommentBytes) == text && !text.Any(char.IsControl);
}
