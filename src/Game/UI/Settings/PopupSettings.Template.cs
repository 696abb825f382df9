/*
 * Builds the settings popup as one column of rows: the player, the accounts, the switches, the
 * buttons and the version. Build creates the component first and keeps the rows that can be hidden
 * in its fields. Each time the popup is shown, SettingUI uses these fields to hide rows, arranges
 * the column again and fits the popup's height to it. The Row overloads end in a single one that
 * lays out icon, label and control.
 */
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.UI;

public sealed partial class PopupSettings
{
    /// <summary>
    /// Around is what SettingUI adds to the height of the rows to get that of the popup. Narrow and
    /// Gap split a row in two: 246 + 14 leaves 300 of 560 for the second button.
    /// </summary>
    const float Breadth = 560, Around = 130, Narrow = 246, Gap = 14;

    static readonly TextStyle rowText = Look.Headline with { Size = 30, Align = TextAlign.Left };
    static readonly TextStyle nameText = Look.Headline with { Align = TextAlign.Left };
    static readonly TextStyle footButton = Look.Small with { Fill = Color.Hex(0xc03048), Weight = FontWeight.ExtraBold };

    public static readonly Template Template = new(nameof(PopupSettings), Build);

    /// <summary>
    /// Build assigns this field and those below before the popup is used. SettingUI changes the
    /// rows' Active first and calls Arrange on this layout afterwards, since it then reads the
    /// resulting height.
    /// </summary>
    LayoutGroup rows = null!;
    Button teamSearch = null!, teamLeave = null!;
    Rect teamChat = null!, vibration = null!, reminders = null!;
    /// <summary>
    /// SettingUI fills in the version and the user's id.
    /// </summary>
    Label textVersion = null!;

    /// <summary>The second account's row in two versions: for a player who is signed out, and for one who is signed in.</summary>
    Rect[] pnIOS = [];

    static SceneObject Build()
    {
        var popup = new PopupSettings();
        // The order matters, because ShowAccount picks the rows by index: signed out first, signed
        // in second.
        popup.pnIOS = [Account("Setting_Apple_Login", Look.Blue, popup.OnClickAppleLogin), Account("Setting_Apple_Logout", Look.Orange, popup.OnClickLogOut)];
        // The height of 900 is only a start, as SettingUI replaces it when the popup is shown.
        return new PopupFrame(popup, PopupFrame.Wide, 900)
        {
            HasCross = true,
            Title = { Term = "Setting_Title" },
            Content =
            {
                new Rect(Breadth, 0)
                {
                    // Held by its top edge, so the column keeps its place under the title and
                    // grows downwards when rows appear.
                    Anchors = Anchors.Top, Pivot = new(0.5f, 1),
                    Components = { (popup.rows = new VerticalLayout { Spacing = 14, FitsHeight = true }) },
                    Children =
                    {
                        Player(),
                        popup.pnIOS,
                        Row("Icon_Music", Look.Purple, "Setting_Music", new OptionValueToggle_BGM()),
                        Row("Icon_Speaker", Look.Blue, "Setting_Sounds", new OptionValueToggle_SFX()),
                        (popup.vibration = Row("Icon_Vibration", Look.Green, "Setting_Vibration", new OptionValueToggle_Haptic())),
                        Row("Icon_Hint", Look.Orange, "Setting_Hints", new OptionValueToggle_Hint()),
                        (popup.reminders = Row("Icon_Bell", Look.Red, "Setting_Reminders",
                            new OptionValueToggle_Notification { Reward = static () => PopupNeeds.Lobby.GetNotification() })),
                        (popup.teamChat = TeamChat()),
                        InRow(
                            88,
                            popup.teamSearch = new(Look.Blue, Narrow, 88) { Label = { Term = "Setting_Team_Search" }, Clicked = OnClickTeamSearch },
                            new(Look.Green, Breadth - Narrow - Gap, 88) { Icon = "Icon_Mail", Label = { Term = "Setting_Support" }, Components = { new ButtonCS() } }),
                        InRow(
                            44,
                            popup.teamLeave = new(null, Narrow, 44) { Label = { Term = "Setting_Team_Leave", Style = footButton }, Clicked = OnClickTeamLeave },
                            new(null, Breadth - Narrow - Gap, 44) { Label = { Term = "Setting_Delete", Style = footButton }, Clicked = OnClickAccountRemove }),
                        (popup.textVersion = new(Look.Small) { Term = "Setting_Version", Width = Breadth, Height = 26 }),
                    },
                },
            },
        };
    }

    /// <summary>The part with the player's picture, their name with the button that changes it, and the social account.</summary>
    static Panel Player()
    {
        // Created ahead of the panel because it is used twice: MyPhotoFrame.Build receives it, and
        // the column beside the picture displays it.
        var name = new Label(nameText) { Width = 210, Height = 40 };
        return new Panel(Look.Groove, Breadth, 148)
        {
            Children =
            {
                new Rect { Anchors = Anchors.Left, X = 76, Children = { MyPhotoFrame.Build(name) } },
                new Rect(210, 120)
                {
                    X = -28,
                    Components = { new VerticalLayout { Spacing = 4, Across = 0, Along = 0.5f } },
                    Children = { name, new Button(Look.Orange, 210, 66) { Icon = "Icon_Pencil", Label = { Term = "Setting_Name" }, Clicked = OnClickNickName } },
                },
                new Button(Look.Blue, 170, 84) { Anchors = Anchors.Right, X = -102, Components = { new ButtonFacebook() } },
            },
        };
    }

    /// <summary>Puts buttons side by side. Those that are shown are centred.</summary>
    static Rect InRow(float height, params Button[] buttons) =>
        new(Breadth, height) { Components = { new HorizontalLayout { Spacing = Gap, Along = 0.5f } }, Children = { buttons } };

    static Rect TeamChat()
    {
        // Has no term yet. The switch shares this label and sets the term for on or off whenever
        // it appears or is flipped.
        var label = new Label(rowText);
        return Row("Icon_Chat", Look.Purple, label, new OptionValueToggle_TeamChat(label));
    }

    static Rect Row(string icon, Skin color, string term, OptionValueToggle option) => Row(icon, color, new Label(rowText) { Term = term }, option);

    static Rect Row(string icon, Skin color, Label label, OptionValueToggle option) =>
        Row(icon, color, label, new Switch { Anchors = Anchors.Right, X = -62, Components = { option } });

    static Rect Account(string term, Skin color, Action clicked) =>
        Row("Icon_Account", Look.Green, new Label(rowText) { Term = "Setting_Apple" },
            new Button(color, 170, 66) { Anchors = Anchors.Right, X = -95, Label = { Term = term }, Clicked = clicked });

    /// <summary>
    /// The label fills what the icon and the control leave free, so a long text can't run under the
    /// control. With an account button 170 wide, the right margin is 190 and the label gets 560 -
    /// 98 - 190 = 272. Whatever anchors and margins the caller gave the label are overwritten.
    /// </summary>
    static Rect Row(string icon, Skin color, Label label, Rect control)
    {
        (label.Anchors, label.Margins) = (Anchors.Fill, new(98, 0, control.Width + 20, 0));
        return new Rect(Breadth, 72)
        {
            Children = { new Panel(color, 66, 70) { Anchors = Anchors.Left, X = 42, Children = { new Image(icon, 44, 44) { Y = 3 } } }, label, control },
        };
    }
}
