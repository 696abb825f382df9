/*
 * Builds the form for a new team, checks what was typed and asks the server to create the team.
 * ResetForm prepares the fields, OnClickCreateGuild runs the checks in order, and Create sends the
 * request, then pays, enters the team and celebrates. The chosen logo lives in GuildIdManager
 * rather than in the form, so the logo popup and this page share it. Privacy and minimum level
 * come from rules when the request is built.
 */
using Modules;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Guild;
using Velmorra.Lobby;
using Velmorra.UI;

namespace Velmorra.Teams;

/// <summary>The form with which the player founds a team.</summary>
public sealed partial class MNTeam
{
    readonly Image sprLogo = new() { Size = new(132), KeepsAspect = true };
    readonly TextField inputField_GuildName = new(400, 72, Texts.Get("Team_Form_Name"))
    {
        X = 96, Y = 262, MaxLength = TeamTexts.NameBytes, Filter = OnValidateInput,
    };
    readonly TextField inputField_GuildDesc = new(592, 72, Texts.Get("Team_Form_Desc")) { Y = 152, Filter = TeamTexts.KeepShort };
    readonly TeamRules rules = new() { Y = 0 };
    readonly Button btnCreate = new(Look.Green, 360, 108) { Name = "Found", Icon = "Icon_Coin", Y = -262 };

    const float ConfettiSeconds = 5;

    static int Price => OptionDataManager.Default_Guild_Create_Price;

    void FillForm(Rect page)
    {
        btnCreate.Clicked = OnClickCreateGuild;
        page.Children.Add(new Panel(Look.Cream, Breadth, 730)
        {
            Anchors = Anchors.Top, Y = -Top - 376,
            Children =
            {
                new Button(null, 150, 150)
                {
                    Name = "Logo", X = -214, Y = 262, Clicked = OnClickLogo,
                    Children =
                    {
                        sprLogo,
                        new Panel(Look.GreenBadge, 50, 50)
                        {
                            X = 52, Y = -50, CatchesTouches = false,
                            Children = { new Image("Icon_Pencil", 30, 30) { Y = 1 } },
                        },
                    },
                },
                inputField_GuildName, inputField_GuildDesc, rules,
                new Label(Look.Body) { Term = "Team_Form_Create", Y = -178, Width = 560, Height = 40 },
                btnCreate,
            },
        });
    }

    /// <summary>
    /// Leaves the description alone, unlike ResetInputField, which Enter calls once the player has
    /// a team.
    /// </summary>
    void ResetForm()
    {
        // This must come before SetCreatePanel, which reads the stored logo. Logos count from 1
        // and sprites from 0, so logo 1 shows sprite 0.
        GuildIdManager.Instance.SetLogo(1);
        SetCreatePanel();
        rules.Show((int)GuildTypeEnum.Type_Public, 0);
        inputField_GuildName.Text = "";
        GameUtils.GetThousandCommaText(btnCreate.Label, Price);
    }

    void ResetInputField()
    {
        inputField_GuildName.Text = inputField_GuildDesc.Text = "";
        talk.ResetInputField();
    }

    public void OnClickLogo() => PopupManager.Instance.Open(E_Popup.PopupTeamLogo);

    /// <summary>Shows the logo that was chosen for the new team.</summary>
    public void SetCreatePanel() => sprLogo.Show(MNRes.GetLogoSprite(GuildIdManager.Instance.Logo - 1));

    /// <summary>
    /// Founds the team, or tells the player about the first mistake in the form. Coins are spent only after the team exists.
    /// </summary>
    public void OnClickCreateGuild()
    {
        // Only the name loses its outer spaces, so they don't count in the length check below.
        string name = inputField_GuildName.Text.Trim(' '), comment = inputField_GuildDesc.Text;
        // The first check that matches ends the chain, so one click gives at most one message.
        // Having exactly the price is enough, because only fewer coins are turned down.
        if (PlayerDataManager.guild_id != 0) UIManagerLobby.Say("Team_Error_Join_Other_Team");
        else if (PlayerDataManager.IsUserNeverChangedNickname()) PopupManager.Instance.Open(E_Popup.PopupEnterName);
        else if (TeamTexts.IsShort(name)) UIManagerLobby.Say("Team_Create_Error_ShortName");
        else if (BadWords.AreIn(name)) UIManagerLobby.Say("Team_Create_Error_WrongName", 120);
        else if (BadWords.AreIn(comment)) UIManagerLobby.Say("Team_Create_Error_WrongDesc", 120);
        else if (PlayerDataManager.Coin < Price)
        {
            // Besides the message, this moves the lobby to its tab 0.
            UIManagerLobby.Say("Team_Price_Lack");
            UIManagerLobby.Instance.mnScroll.OnClickTab(0);
        }
        else if (PlayerDataManager.Level < OptionDataManager.Default_Guild_Create_Level) UIManagerLobby.Say("Team_Error_Cannot_Join_Level");
        else Create(TeamTexts.Shorten(name, TeamTexts.NameBytes), TeamTexts.Shorten(comment, TeamTexts.CommentBytes)).Forget();
    }

    async Task Create(string name, string comment)
    {
        // Read before the wait, so the player pays the price that applied when the request was
        // sent, even if the option changes meanwhile.
        int price = Price;
        ShowLoading();
        var (reply, code) = await VelmorraGuild.CreateGuild(
            new(PlayerDataManager.UserID, GuildIdManager.Instance.Logo, name, comment, rules.guildType, rules.minumLevel));
        // Comes before the reply is examined, so the loading display ends after a refusal as well
        // as after a success.
        HideLoading();
        if (reply is not { IsSuccess: true, data: { } team })
        {
            // Returns before any coins are taken. Refuse shows the reason and, if the player
            // already has a team, loads it.
            Refuse(code);
            return;
        }
        PlayerDataManager.ConsumeCoin(price, ConsumeBy.Test, "MakeSquad", "MakeSquad");
        if (UIManagerLobby.IsLive) UIManagerLobby.Instance.SetCurrenctText();
        // Must precede Enter: with the flag still set, TellAccepted would announce that a team had
        // accepted the player, although they founded this one.
        AwaitAnswer(false);
        Enter(team.guild_id, "create");
        Show(static page => page.Celebrate());
    }

    void Celebrate()
    {
        // The player may have left the page during the request; then neither sound nor confetti is
        // started.
        if (!pnTeams.IsRunning) return;
        Audio.Play("pass_level_up");
        var confetti = new Rect { Children = { ConfettiCannon.At(-300, 70, 0), ConfettiCannon.At(300, 110, 0.1f) } };
        pnTeams.Children.Add(confetti);
        // Removes the confetti after 5 seconds, so it doesn't stay among the children of pnTeams.
        confetti.Destroy(ConfettiSeconds);
    }
}
