/*
 * Makes up dialog rows in the shape of the game's own tables, so that each form of telling can be
 * shown without looking for it in the story. A step number picks one dialog out of the rows, and
 * its lines stand in the order in which they are listed. Questions are tied together by ids: a
 * choice points to the line that asks, and an answer points to the choice. Rows and AlbumRows are
 * meant for two different tables, and each call makes new rows.
 */
using Velmorra.Data;
using Velmorra.Engine.Graphics;

namespace Velmorra.Gallery;

/// <summary>Short dialogs that show each way in which the story tells something: speech, a call, a chat, a question, a picture.</summary>
static class DialogSamples
{
    /// <summary>
    /// Step numbers of the sample dialogs. Album may share 1 with Ways, as its rows go into another
    /// table and another group.
    /// </summary>
    public const int Ways = 1, Call = 2, Chat = 3, Question = 4, OnThePhone = 5, Album = 1;

    /// <summary>The pictures that dialogs of the story show. Each has a sample dialog here, numbered from 100.</summary>
    public static readonly string[] Pictures = [.. Sprites.NamesIn("story")];

    /// <summary>
    /// The first picture has step 100, the second 101, which keeps them clear of the small steps
    /// above. A name that isn't in Pictures gives 99, for which there is no row.
    /// </summary>
    public static int StepOf(string picture) => 100 + Array.IndexOf(Pictures, picture);

    public static List<SpecDialogData> Rows() =>
    [
        Say(Ways, "It was like this when I got here! All of it!", look: "Emphasis", mood: "Panic"),
        Say(Ways, "Maybe the ladder is the answer. It usually is.", "Right", "Bubble"),
        Say(Ways, "Three soups later, nobody asked about the ladder again.", type: "Narration"),
        Say(Ways, "{image}Look what was behind the <b>stove</b>! All this time! Behind the stove!", picture: "Box1"),

        Say(Call, "{phone}", who: "Vexa", name: "Mom"),
        Say(Call, "{phoneOk}Hello? Yes, I am eating well.", "Right"),
        Say(Call, "Soup, mostly.{phoneEnd}", "Right"),
        Say(Call, "I can't talk, the roof is in my soup.", excuse: 1),
        Say(Call, "My hands are full of dog.", excuse: 2),

        Say(OnThePhone, "{phone}", who: "Vexa", name: "Mom"),
        Say(OnThePhone, "{phoneOk}Hello? Yes, I am eating well. Yes, soup. Yes, again.", "Right"),
        Say(OnThePhone, "Bye!{phoneEnd}", "Right"),

        Say(Chat, "{message}I found the girl from the portrait.", type: "Message", who: "Lireth", name: "Lireth"),
        Say(Chat, "{image}", type: "Message", who: "Lireth", picture: "Story_PhotoFair"),
        Say(Chat, "Is that our garden?", "Right", type: "Message"),
        Say(Chat, "On the 3rd of May, at noon. Shall I go on digging?", type: "Message", who: "Lireth", id: 31),
        Say(Chat, "{messageEnd}", type: "Message"),
        Choice(31, 32, "Dig!"), Say(Chat, "Dig as deep as you can!", "Right", type: "Message", answers: 32),
        Choice(31, 33, "Let it rest"), Say(Chat, "Let's ask Mom first.", "Right", type: "Message", answers: 33),

        Say(Question, "What goes into the soup?", id: 41),
        Choice(41, 42, "Carrots. All the carrots there are."), Say(Question, "It is very orange.", answers: 42),
        Choice(41, 43, "Whatever Pobble brings"), Say(Question, "Is that a shoe?", look: "Emphasis", answers: 43),
        Say(Question, "Soup is ready!"),

        .. Pictures.Select(picture => Say(StepOf(picture),
            "{image}Pobble! Look what I found behind the <b>stove</b>! It was there all the time!", picture: picture, mood: "Surprised")),
    ];

    /// <summary>The lines of a dialog in the photo album, which belongs to the third episode.</summary>
    public static List<SpecDialogData> AlbumRows()
    {
        // Ids start at 51 here, apart from the 31 to 43 of the other samples.
        List<SpecDialogData> rows =
        [
            Say(Album, "{bg}The summer before Quilla left.", type: "Narration", picture: "Room_Garden"),
            Say(Album, "Somebody must have held the camera. Who was it?", mood: "Consider", id: 51),
            Choice(51, 52, "Orvin, from his ladder"), Say(Album, "That's why we all look so small!", mood: "Smile", answers: 52),
            Choice(51, 53, "Pobble"), Say(Album, "That explains the nose.", mood: "Smile", answers: 53),
            Say(Album, "{image}And here is his own picture.", mood: "Content", picture: "Story_PhotoPobble"),
        ];
        // Say and Choice put every row into group 1, so the group is changed afterwards for all
        // rows, choices included.
        rows.ForEach(static row => row.group_id = 3);
        return rows;
    }

    /// <summary>
    /// Sets no step: a choice is tied to its dialog only through the id of the question.
    /// </summary>
    static SpecDialogData Choice(int question, int id, string text) => new() { group_id = 1, id = id, q_parent_id = question, text = text };

    /// <summary>
    /// The defaults make a plain line spoken by Vexa on the left, so a call names only what
    /// differs. The speaker goes into both talker_name and show_charcter_name, while name only
    /// fills nickname and stays null if it isn't given. An id or answers of 0 means that the line
    /// asks nothing or answers nothing.
    /// </summary>
    static SpecDialogData Say(int step, string text, string side = "Left", string look = "Basic", string type = "Basic",
        string mood = "Basic", string who = "Vexa",
        string? name = null, string? picture = null, int excuse = 0, int id = 0, int answers = 0) =>
        new()
        {
            group_id = 1, step = step, id = id, text = text, pos = side, sb_type = look, dialog_type = type,
            cha_anim = mood, talker_name = who, nickname = name,
            show_charcter_name = who, background = picture, close_phone_desc = excuse, a_parent_id = answers, pre_prob_id = SpecDialogData.AfterBuild,
        };
}
