/*
 * Shows the talent show's button in the lobby before, during and after a show, and the popups that
 * go with it. Home runs one step in the lobby that opens the event, lets Enter or End store the
 * player's record, and then sets up the button from it. Start and Lives show a popup in a room of
 * its own.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Events;
using Velmorra.Framework;

namespace Velmorra.Gallery;

/// <summary>The talent show: its button through a week, and the popup that invites.</summary>
static class ShowScenes
{
    public static readonly GalleryScene[] Scenes =
    [
        new("show/open", () => Home(static () => { })) { After = 1.5f },
        new("show/running", () => Home(Enter)) { After = 1.5f },
        new("show/over", () => Home(End)) { After = 1.5f },
        new("show/start", Start) { After = 1, IsScreen = true, Prefetch = Prefetch },
        new("show/lives", Lives) { After = 1 },
    ];

    /// <summary>The popup about endless lives. The game doesn't open it, so it takes the place of another popup here.</summary>
    static SceneObject Lives()
    {
        // Start makes the room and the swap follows, which relies on the room opening its popup
        // later. Start asks for a plain Popup, so a template of another class fits as well.
        var room = Start();
        PopupList.Instance!.dicPopupList[E_Popup.PopupTalentShowStart] = PopupTalentShowInfiniteLife.Template;
        return room;
    }

    static SceneObject Start()
    {
        SamplePlayer.ReadTables();
        SamplePlayer.Enter(new() { gid = 45 });
        return PopupRoom.Of(E_Popup.PopupTalentShowStart, static (Popup _) => { });
    }

    static IEnumerator<Wait> Prefetch()
    {
        // Run for the tables and the player that it leaves behind; the room is not used.
        _ = Start();
        return TalentShowButton.Prefetch();
    }

    static SceneObject Home(Action take) => EventScenes.At(() =>
    {
        PlayerDataManager.OpenedOutGameEventList.Add(PlayerEvent.EventType.TalentShow);
        take();
        // Comes last, so that the button is set up from the record that take has just stored.
        TalentShowButton.TalentShowInit();
    });

    static void Enter() => PlayerDataManager.talentEventData = new(2026, 52, 1, 1, 14, 7, DateTimeOffset.UtcNow.AddHours(51).ToUnixTimeSeconds(), 0);

    static void End()
    {
        Enter();
        // One second after the start of Unix time, so the show is long over.
        // RefreshTalentRewardAble must then run before RewardAbleTalentEventData is used, which
        // the next line takes to be there.
        PlayerDataManager.talentEventData!.end_timestamp = 1;
        PlayerDataManager.RefreshTalentRewardAble();
        PlayerDataManager.RewardAbleTalentEventData!.rankList = [new() { uid = PlayerDataManager.UserID, rank = 12 }];
    }
}
