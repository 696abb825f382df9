/*
 * Lets the player try on and confirm a look for one prop. SetProbMenu calls ShowMenu, which stores
 * the job and fills the row of buttons, and each press changes only the room's skin. The tick then
 * saves a new look or pays for the job, and Leave starts the build in EpisodeRigManager while the
 * bar slides out. A variation counts from 1, and 0 means that nothing is chosen yet.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Services;

namespace Velmorra.Story;

/// <summary>
/// The menu of a prop's looks. The prop in the room shows the look that the player presses. The tick pays for the job and builds the prop
/// in this look. If the prop was built before, a new look is free.
/// </summary>
public sealed class UIIconSelectMenu : Component
{
    const float Shown = 142, Hidden = -250, SlideSeconds = 0.5f, AlertHeight = 120;

    readonly List<LookButton> listBtn = [];
    readonly Rect row = new(426, 180) { X = -68, Y = -8, Components = { new HorizontalLayout { Spacing = 12, Along = 0.5f } } };
    readonly Button tick = new(Look.Green, 120, 130) { Icon = "Icon_Check", Anchors = Anchors.Right, X = -109, Y = -8 };
    SpecEpisodeJobData spedData = null!;
    int variation, preVariation;
    /// <summary>
    /// isClick is set once a choice is accepted and cleared only by ShowMenu. It blocks a second
    /// tick while the bar is still sliding out.
    /// </summary>
    bool isEditor, isClick;

    public static Rect Build()
    {
        var menu = new UIIconSelectMenu();
        menu.tick.Clicked = menu.OnClickSaveProb;
        return new Panel(Look.Frame, 660, 258)
        {
            Name = "Looks", Anchors = Anchors.Bottom, Y = Hidden, SeenBeyond = PopupFrame.SeenBeside, Active = false,
            Components = { menu },
            Children =
            {
                menu.row, menu.tick,
                new TitleRibbon(Look.PinkRibbon, 430) { Anchors = Anchors.Top, Y = 14, CatchesTouches = false, Title = { Term = "Prop_Change_Title" } },
            },
        };
    }

    Rect Bar => (Rect)Object;

    /// <summary>Slides in with the looks of a job's prop.</summary>
    public void ShowMenu(SpecEpisodeJobData data, bool isEditor)
    {
        (spedData, this.isEditor, isClick) = (data, isEditor, false);
        // Needs spedData, which Record reads. preVariation must be taken here, because after
        // saving, the record may already hold the new look.
        variation = preVariation = Record?.variation ?? 0;
        SetIcon();
        Bar.Active = true;
        Slide(Shown);
    }

    /// <summary>
    /// Null as long as the prop has no record, so a first build opens with no look chosen.
    /// </summary>
    UserEpisodeData? Record =>
        PlayerDataManager.GetEpisodeListData().Find(record => record.episode_id == spedData.episode_id && record.prop_id == spedData.prob_id);

    /// <summary>
    /// Buttons are reused and only ever added. After a job with 3 looks, one with 2 hides the third
    /// button.
    /// </summary>
    void SetIcon()
    {
        // Bones drops zeros, and a list shorter than the looks gives color 0 for the rest.
        int[] colors = [.. BaseRigManager.Bones(spedData.prob_variation_color)];
        while (listBtn.Count < spedData.prob_variation)
        {
            // Declared inside the loop, so that each button's handler keeps its own number.
            int look = listBtn.Count + 1;
            var button = new LookButton(() => Select(look)) { Name = $"Look {look}" };
            listBtn.Add(button);
            row.Children.Add(button);
        }
        for (int i = 0; i < listBtn.Count; i++)
        {
            listBtn[i].Active = i < spedData.prob_variation;
            if (listBtn[i].Active) listBtn[i].Show(colors.ElementAtOrDefault(i), RoomPicture.Prop(spedData.episode_id, spedData.prob_id, i + 1));
        }
        Mark();
    }

    void Select(int look)
    {
        variation = look;
        Mark();
        EpisodeRigManager.Instance.SetVariationSkin(spedData.prob_id, look);
    }

    void Mark()
    {
        tick.Skin = variation == 0 ? Look.Grey : Look.Green;
        for (int i = 0; i < listBtn.Count; i++) listBtn[i].IsChosen = i + 1 == variation;
    }

    void OnClickSaveProb()
    {
        if (isClick) return;
        if (variation == 0)
        {
            UIManagerLobby.Say("Prop_Change_Not_Selected", AlertHeight);
            return;
        }
        // Set only after the check above, so a tap without a choice doesn't lock the tick.
        isClick = true;
        if (isEditor)
        {
            EpisodeJobManager.Instance.ChageProbData(spedData.episode_id, spedData.prob_id, variation);
            AppEventManager.SendAppEventRedeco(spedData.episode_id, spedData.prob_id);
        }
        else EpisodeJobManager.Instance.Pay(spedData, variation);
        Leave();
    }

    /// <summary>Slides the menu out, while the prop is built in its new look.</summary>
    void Leave()
    {
        UIManagerLobby.Instance.SetEventSystem(false);
        Slide(Hidden).OnDone(() => Bar.Active = false);
        // At least 1, since SetCharAnimation removes the old look and fades the tried-on one only
        // for a number above 0. A first build has preVariation 0 and passes 1.
        int replaced = Math.Max(1, preVariation);
        if (isEditor) EpisodeRigManager.Instance.Redecorate(spedData.prob_id, variation, replaced);
        else EpisodeRigManager.Instance.Build(spedData.prob_id, variation, replaced);
    }

    Tween Slide(float y)
    {
        // Reopening during the slide out would otherwise leave two tweens moving the bar.
        Tweens.KillAll(Bar);
        return Bar.MoveAnchoredYTo(y, SlideSeconds).With(Ease.OutQuint);
    }
}
