/*
 * Reports the player's way through the story's rooms and dialogs. The values are passed as texts,
 * even the numbers, and Send adds the common values. Dialog events are dropped in the test scene,
 * while those about episodes are sent there too.
 */
namespace Velmorra.Services;

/// <summary>Reports about the story's rooms and dialogs.</summary>
public static partial class AppEventManager
{
    public static void SendAppEventEpisode_Open() => Send("EPISODE_OPEN");

    public static void SendAppEventEpisode_Pass(int star, int decoStep, int prop) =>
        Send("EPISODE_PASS", [("star_amount", star), ("deco_step", decoStep), ("prob_id", prop)]);

    public static void SendAppEventEpisode_View(int episode) => Send("EPISODE_VIEW", [("episode_id", episode)]);

    public static void SendAppEventRedeco(int episode, int prop) => Send("PROP_REDECORATE", [("episode_id", episode), ("prob_id", prop)]);

    /// <summary>
    /// The cast cuts the fraction off, so 4.9 seconds are sent as 4; tab and pass events round
    /// instead.
    /// </summary>
    public static void SendAppEventDialog_Pass(int prop, int dialog, string talker, float seconds)
    {
        if (!IsTest) Send("DIALOG_PASS", [("prob_id", prop), ("dailog_id", dialog), ("talker", talker), ("time", (int)seconds)]);
    }

    public static void SendAppEventDialog_Skip(int prop, int dialog, float seconds)
    {
        if (!IsTest) Send("DIALOG_SKIP", [("prob_id", prop), ("dailog_id", dialog), ("time", (int)seconds)]);
    }

    // Nothing in the game calls this yet.
    public static void SendAppEventChapter_Open() => Send("CHAPTER_OPEN");
}
