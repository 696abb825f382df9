/*
 * Builds the lobby's play button and keeps it in step with the player's progress. Build puts this
 * component and an animator on an outer rectangle, with the button and its difficulty ribbon
 * inside. Start listens for level changes, and each Refresh picks the league or the normal level
 * and passes it to Show, which sets colour, text and ribbon. Once the normal levels run out,
 * another text replaces the number.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Level;
using static Module_3Match.MaptoolManager;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.Lobby;

/// <summary>The way into the next level. It shows the level's number, and by its colour how hard it is.</summary>
public sealed class ButtonPlay : Component, IStart
{
    const float Width = 332, Height = 136;

    /// <summary>The button's idle animation: it swells and shrinks a little, and now and then a glint crosses it.</summary>
    static readonly Clip idle = new("Life", 5, loop: true)
    {
        ScaleX("Body", (0, 1), (1.25f, 1.022f, Ease.InOutSine), (2.5f, 1, Ease.InOutSine), (3.75f, 1.022f, Ease.InOutSine), (5, 1, Ease.InOutSine)),
        ScaleY("Body", (0, 1.018f), (1.25f, 1, Ease.InOutSine), (2.5f, 1.018f, Ease.InOutSine), (3.75f, 1, Ease.InOutSine), (5, 1.018f, Ease.InOutSine)),
        EffectAmount("Body/Button", (0, 0), (3.6f, 0), (4.5f, 1, Ease.InOutSine), (5, 1)),
    };

    /// <summary>
    /// The idle clip finds this button by the path "Body/Button", so the name has to match.
    /// </summary>
    readonly Button button = new(Look.Green, Width, Height) { Name = "Button", Effect = Effect.Shine, Components = { new AddUV1() } };
    readonly Label badge = new(Look.Body) { Y = 2 };
    readonly Panel difficulty;

    ButtonPlay(Action pressed)
    {
        difficulty = new(Look.PinkRibbon, 240, 52) { Y = -68, Active = false, CatchesTouches = false, Children = { badge } };
        button.Clicked = pressed;
    }

    public static Rect Build(Action pressed)
    {
        var play = new ButtonPlay(pressed);
        return new(Width, Height)
        {
            Name = "Play",
            Components = { play, new Animator([idle]) { IsUnscaled = true } },
            Children =
            {
                new Rect(Width, Height)
                {
                    // The clip scales this inner rectangle and not the outer one, so the outer
                    // one's own scale stays free. The name is part of the clip's paths.
                    Name = "Body",
                    Children =
                    {
                        play.button,
                        play.difficulty,
                    },
                },
            },
        };
    }

    public void Start()
    {
        PlayerDataManager.AddEvent(PlayerDataManager.EventType.LevelChanged, Refresh);
        // Shows the current level at once, as the event only tells of later changes.
        Refresh();
    }

    /// <summary>
    /// Removes the same handler that Start added, so that the event doesn't call a destroyed
    /// button.
    /// </summary>
    protected override void OnDestroy() => PlayerDataManager.RemoveEvent(PlayerDataManager.EventType.LevelChanged, Refresh);

    public void Refresh()
    {
        bool isLeague = PlayerDataManager.IsLeagueEnter();
        int level = isLeague ? PlayerDataManager.LeagueLevel : PlayerDataManager.Level;
        // Without map data the difficulty falls back to 0.
        Show(level, (DifficultyType)(SpecDataManager.Instance.GetMapData()?.difficulty ?? 0), isLeague);
        // Runs after Show, because it overwrites the label that Show has just set. League levels
        // skip it, as the limit is only checked for normal ones.
        if (!isLeague && SpecDataManager.Instance.IsOverMaxLevel(level)) ShowWhatIsLeft();
    }

    /// <summary>
    /// Sets the button's text once all levels are won. Then it leads to the league, if every
    /// room is finished and a league is running.
    /// </summary>
    void ShowWhatIsLeft()
    {
        button.Label.Style = button.Label.Style with { Size = 38 };
        // The first match wins: a league that can be entered, then the notice that all levels are
        // won if every episode is complete, and otherwise the third text.
        button.Label.Term = PlayerDataManager.IsLeagueEnterable() ? "Popup_League_Enter_Button"
            : PlayerDataManager.IsEveryEpisodeComplete() ? "Lobby_AllLevels_Title" : "League_Lobby_Button_Enter";
    }

    public void Show(int level, DifficultyType kind, bool isLeague = false)
    {
        // Difficulty goes before the league: a hard league level is orange, and only one that is
        // neither hard nor super hard is blue.
        button.Skin = kind switch { DifficultyType.Hard => Look.Orange, DifficultyType.SuperHard => Look.Purple, _ => isLeague ? Look.Blue : Look.Green };
        // Sets the whole style anew, which also undoes the smaller size from ShowWhatIsLeft.
        button.Label.Style = button.Skin.Text with { Size = 46 };
        button.Label.ShowLevel(level, isLeague);
        difficulty.Active = kind is DifficultyType.Hard or DifficultyType.SuperHard;
        // A hidden ribbon keeps its old look, which is replaced before it is shown again.
        if (!difficulty.Active) return;
        var look = StartLook.Of(kind == DifficultyType.Hard ? ImageByDifficulty.Difficulty.Hard : ImageByDifficulty.Difficulty.SuperHard);
        (difficulty.Skin, badge.Style, badge.Term) = (look.Ribbon, look.Ribbon.Text with { Size = 24 }, look.Badge);
    }
}
