/*
 * Lets the player try logos freely: a click changes only the selection here, and OK writes it to
 * GuildIdManager. Closing with the cross therefore keeps the earlier logo, which is marked again
 * at the next opening.
 */
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.Teams;

/// <summary>Chooses the logo of a new team.</summary>
public sealed class PopupTeamLogo : Popup
{
    public static readonly Template Template = new(nameof(PopupTeamLogo), Build);

    readonly LogoSlot[] preLogo = new LogoSlot[MNRes.LogoCount];

    /// <summary>The number of the chosen logo, from 1.</summary>
    int selectValue;

    PopupTeamLogo()
    {
        for (int i = 0; i < preLogo.Length; i++)
        {
            // A variable of its own for each slot. If the lambda captured i, all slots would
            // report the loop's final value.
            int number = i + 1;
            preLogo[i] = new() { Clicked = () => OnClickLogo(number) };
            preLogo[i].Init(i, MNRes.GetLogoSprite(i));
        }
    }

    public override void OnPopupOpen() => OnClickLogo(GuildIdManager.Instance.Logo);

    public void OnClickLogo(int idx)
    {
        selectValue = idx;
        // Slots count from 0: logo 3 checks the slot with idx 2 and unchecks the others.
        foreach (var slot in preLogo) slot.SetCheck(slot.idx == idx - 1);
    }

    public void OnClickOk()
    {
        // Stored before the create panel is refreshed, so that the panel can find the new number.
        GuildIdManager.Instance.SetLogo(selectValue);
        MNTeam.Instance.SetCreatePanel();
        OnPopupClose();
    }

    static SceneObject Build()
    {
        var popup = new PopupTeamLogo();
        return new PopupFrame(popup, PopupFrame.Wide, 690)
        {
            HasCross = true,
            Title = { Term = "Team_Logo_Title" },
            Content =
            {
                new Rect(4 * LogoSlot.Side + 48, 3 * LogoSlot.Side + 32)
                {
                    // The area holds four columns with three gaps of 16 (48) and three rows with
                    // two gaps (32), so 12 logos fit.
                    Components = { new GridLayout(LogoSlot.Side, LogoSlot.Side) { Spacing = 16, Columns = 4 } },
                    Children = { popup.preLogo },
                },
            },
            Buttons = { new Button(Look.Green) { Label = { Term = "Popup_OK" }, Clicked = popup.OnClickOk } },
        };
    }
}
