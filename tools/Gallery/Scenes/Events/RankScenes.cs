/*
 * Shows the rank popups of the league and of the talent show, each filled with a made-up group of
 * players. League and Show store the player's own record and hand the popup a list from Group,
 * using the same rank and Score for both so that they agree. Open reads the tables and enters the
 * player before it makes the room, and adds a routine for scrolling or a tap only where a scene
 * asks for one.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Events;
using Velmorra.Framework;

namespace Velmorra.Gallery;

/// <summary>The player's group in the league and in the talent show.</summary>
static class RankScenes
{
    /// <summary>
    /// One name for each rank, so the length of this list, 30, is also the size of the group.
    /// </summary>
    static readonly string[] names =
    [
        "Rosalind", "Theo", "Marguerite", "Finn", "Yuki", "Bartholomew", "Ines", "Oskar", "Priya", "Luc", "Odette", "Henrik", "Zoe", "Mateo", "Wilhelmina",
        "Sam", "Amira", "Jonas", "Clementine", "Rafael", "Elsie", "Noor", "Gustav", "Beatrix", "Milo", "Saoirse", "Dario", "Thandiwe", "Pip", "Leonora",
    ];
    static readonly string[] teams = ["Moonlight Bakers", "Tin Whistles", "The Early Birds", "Garden Party"];

    /// <summary>
    /// A scroll of 1 is the top of the list and 0 its end.
    /// </summary>
    public static readonly GalleryScene[] Scenes =
    [
        new("ranks/league", () => League(12, isOver: false)) { After = 1.5f, IsScreen = true, Prefetch = ButtonLeague.Prefetch },
        new("ranks/league first", () => League(1, isOver: false)) { After = 1.5f },
        new("ranks/league middle", () => League(12, isOver: false, 0.5f)) { After = 2 },
        new("ranks/league end", () => League(12, isOver: false, 0)) { After = 2 },
        new("ranks/league won", () => League(2, isOver: true)) { After = 1.5f },
        new("ranks/league no prize", () => League(17, isOver: true)) { After = 1.5f },
        new("ranks/league box", () => League(2, isOver: false, steps: TapBox)) { After = 2.5f },
        new("ranks/show", () => Show(4, isOver: false)) { After = 1.5f },
        new("ranks/show won", () => Show(1, isOver: true)) { After = 1.5f },
        new("ranks/show no prize", () => Show(23, isOver: true)) { After = 1.5f },
    ];

    /// <summary>A whole group with the player somewhere in it.</summary>
    public static List<RankInfo> Group(int ownRank) =>
    [
        .. Enumerable.Range(1, names.Length).Select(rank => rank == ownRank
            ? new RankInfo(PlayerDataManager.UserID, false, null, "Vexa", rank, Score(rank), 0, "", 0, 0, 0)
            : new RankInfo(rank, rank % 4 == 2, null, names[rank - 1], rank, Score(rank), rank % 12 + 1, teams[rank % teams.Length], rank % 12 + 1, 0, 0)),
    ];

    /// <summary>
    /// Each rank has nine tenths of the one before, and the cast drops the fraction: 210, 189, 170
    /// for the first three, 65 for rank 12 and 9 for rank 30. Over these 30 ranks no two scores are
    /// equal, so the order of the list fits its numbers.
    /// </summary>
    static int Score(int rank) => (int)(210 * Math.Pow(0.9, rank - 1));

    static SceneObject League(int rank, bool isOver, float scroll = 1, Action? steps = null) => Open<PopupLeagueRank>(E_Popup.PopupLeagueRank, scroll, steps, popup =>
    {
        // Stored before Init, so that the popup can find the player's record while it fills
        // itself. An ended league passes the bare list, a running one the same list wrapped as a
        // server's answer.
        PlayerDataManager.leagueEventData = new(1, 1, 0, 7, Score(rank), rank, null, null);
        if (isOver) popup.Init(Group(rank));
        else popup.Init(new ResponsePacket_GetLeagueRank { league_ranking_info = new() { my_ranking = rank, ranking_list = Group(rank) } });
    });

    static SceneObject Show(int rank, bool isOver) => Open<PopupTalentShowRank>(E_Popup.PopupTalentShowRank, 1, null, popup =>
    {
        // The time is 51 hours ahead of the machine's own clock, in Unix seconds, so the show
        // still has two days and three hours to go.
        PlayerDataManager.talentEventData = new(2026, 52, 1, 1, Score(rank), rank, DateTimeOffset.UtcNow.AddHours(51).ToUnixTimeSeconds(), 0);
        popup.Init(Group(rank), isOver);
    });

    static SceneObject Open<T>(E_Popup type, float scroll, Action? steps, Action<T> fill) where T : Popup
    {
        SamplePlayer.ReadTables();
        // Group compares nothing with this uid but reads it back through UserID, so the player
        // must have entered before fill runs. The others have the ids 1 to 30, which keeps 4711
        // unique.
        SamplePlayer.Enter(new() { uid = 4711, gid = 131 });
        var room = PopupRoom.Of(type, fill);
        if (scroll < 1 || steps != null) room.Components.Add(new Acting(_ => Act()));
        return room;

        IEnumerator<Wait> Act()
        {
            yield return Wait.Seconds(1);
            // The position is set even if only a step was asked for; it is then 1, the top. The
            // step follows the scrolling, so a tap meets the list where it will stay.
            PopupManager.Instance.GetCurrentPopup()!.Object.GetDown<ScrollView>()!.VerticalPosition = scroll;
            steps?.Invoke();
        }
    }

    /// <summary>
    /// Takes the first reward item found under the popup, and throws if the list has none.
    /// </summary>
    static void TapBox() => PopupManager.Instance.GetCurrentPopup()!.Object.GetAll<RankingRewardItem>().First().Click();
}
