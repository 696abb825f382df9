using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;

namespace Velmorra.Lobby;

/// <summary>Offers a player who knows such games to skip the first levels, with all their stars.</summary>
public sealed class PopupSkipLevel : Popup
{
    /// <summary>
    /// How many levels bring no star to a player who skips ahead. The first level was played before, and the new level is still to be won.
    /// </summary>
    const int NotSkipped = 2;

    const float LoadingSeconds = 1.5f;

    public static readonly Template Template = new(nameof(PopupSkipLevel), Build);

    readonly Label level = new(Look.Logo with { Size = 56, StrokeWidth = 13 }) { X = -88, Y = 2, Width = 290, Height = 90 };
    readonly Label stars = new(Look.BigCount) { X = 182, Y = -1 };
    readonly Group group = new();
    bool isTaken;

    protected override bool IsCostly => true;

    static int Target => OptionDataManager.Default_Skip_Levelt;
    static int Stars => Target - NotSkipped;

    public override void OnPopupOpen()
    {
        isTaken = false;
        group.Alpha = 1;
        canBackButtonClose = useBackBlockClose = true;
        level.With("Level", Target.ToString(CultureInfo.InvariantCulture)).Term = "Lobby_Button_Play_Level";
        stars.Text = string.Create(CultureInfo.InvariantCulture, $"+{Stars}");
        AppEventManager.OnPopupOpenCheck();
    }

    /// <summary>Takes the offer. The new level, the stars and the note that the offer was taken are saved together.</summary>
    public void OnClickLevel()
    {
        if (isTaken || !IsOnTop) return;
        isTaken = true;
        canBackButtonClose = useBackBlockClose = false;
        group.Alpha = 0;
        UIManagerLobby.Instance.HoldStars();
        PlayerDataManager.SetLevel(Target);
        PlayerDataManager.GainStar(Stars, EarnedBy.SkipPopup);
        PlayerDataManager.SaveFtue_Skip();
        PlayerDataManager.SaveUserData(uploadServer: true);
        AppEventManager.SendAppEventSkipPopup("1");
        UIManagerLobby.Instance.Run(SetPopupLoading());
    }

    IEnumerator<Wait> SetPopupLoading()
    {
        var loading = PopupManager.Instance.Open(E_Popup.PopupSkipLevel_Loading);
        yield return Wait.Seconds(LoadingSeconds);
        // Another popup may have opened above the loading popup. Or all popups may have been closed.
        yield return Wait.Until(() => PopupManager.Instance.GetCurrentPopup() is not { } top || top == loading);
        PopupManager.Instance.Close();
        PopupManager.Instance.Close();
        UIManagerLobby.Instance.ArriveAtSkippedLevel(Stars);
    }

    /// <summary>Refuses the offer. Once it is taken, the popup closes only by itself.</summary>
    public override void OnPopupClose()
    {
        if (isTaken || !IsOnTop) return;
        AppEventManager.SendAppEventSkipPopup("0");
        base.OnPopupClose();
    }

    static SceneObject Build()
    {
        var popup = new PopupSkipLevel();
        return new PopupFrame(popup, PopupFrame.Medium, 560)
        {
            Components = { popup.group },
            Title = { Term = "Popup_SkipLevel_Title" },
            Content =
            {
                new Label(Look.Body with { Size = 34 }) { Term = "Popup_SkipLevel_Desc", Y = 74, Width = 520, Height = 180 },
                new Panel(Look.Groove, 500, 116)
                {
                    Y = -92, CatchesTouches = false,
                    Children = { popup.level, new Image("Icon_Star", 86, 86) { X = 104 }, popup.stars },
                },
            },
            Buttons =
            {
                new Button(Look.Orange) { Label = { Term = "Popup_SkipLevel_Yes" }, Clicked = popup.OnClickLevel },
                // The green button refuses the offer, so that a new player who taps without reading skips nothing.
                new Button(Look.Green) { Label = { Term = "Popup_SkipLevel_No" }, Clicked = popup.OnPopupClose },
            },
        };
    }
}
