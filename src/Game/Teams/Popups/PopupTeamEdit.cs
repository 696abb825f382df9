/*
 * Edits a team's description, entry rule and least level, starting from the values that Init
 * receives. Saving sends them to the server, and only a successful reply changes the shared data
 * object and the team page. A refused description or a failed request leaves the popup open with
 * the player's input.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Guild;
using Velmorra.Guild.Net;
using Velmorra.Lobby;

namespace Velmorra.Teams;

/// <summary>What leaders can change about their team.</summary>
public sealed class PopupTeamEdit : Popup
{
    public static readonly Template Template = new(nameof(PopupTeamEdit), Build);

    readonly TeamSign sign = new() { Y = 164 };
    /// <summary>
    /// The filter returns '\0' for a letter that would make the text too long. In plain English
    /// text the 100th letter is taken and the 101st refused.
    /// </summary>
    readonly TextField inputField_GuildDesc = new(560, 76, Texts.Get("Team_Form_Desc")) { Y = 12, Filter = TeamTexts.KeepShort };
    readonly TeamRules rules = new() { Y = -134 };
    GuildInfoInfoData data = new();

    public void Init(GuildInfoInfoData data)
    {
        this.data = data;
        sign.Show(data);
        inputField_GuildDesc.Text = data.comment;
        rules.Show(data.type, data.minimum_level);
    }

    public void OnChangeModifyGuild()
    {
        if (BadWords.AreIn(inputField_GuildDesc.Text)) UIManagerLobby.Say("Team_Create_Error_WrongDesc", -120);
        else Modify(inputField_GuildDesc.Text, rules.minumLevel, rules.guildType).Forget();
    }

    /// <summary>
    /// Takes the values as they were at the click, so what is stored after the wait is what was
    /// sent.
    /// </summary>
    async Task Modify(string comment, int level, int type)
    {
        MNTeam.ShowLoading();
        // The logo can't be changed here, so the present one is sent back with the rest.
        var (reply, _) = await VelmorraGuild.ModifyGuild(new(data.guild_id, PlayerDataManager.UserID, comment, type, level, data.logo));
        MNTeam.HideLoading();
        if (reply is not { IsSuccess: true })
        {
            UIManagerLobby.Say(GuildManager.TermOf(reply));
            return;
        }
        (data.comment, data.minimum_level, data.type) = (comment, level, type);
        MNTeam.Instance.SetEditUI(comment, level, type);
        // Closes last: PopupTeamInfo may lie below and reads the player's team again as soon as
        // this popup closes.
        OnPopupClose();
    }

    static SceneObject Build()
    {
        var popup = new PopupTeamEdit();
        return new PopupFrame(popup, PopupFrame.Wide, 730)
        {
            HasCross = true,
            Title = { Term = "Team_Edit_Title" },
            Content = { popup.sign, popup.inputField_GuildDesc, popup.rules },
            Buttons = { new Button(Look.Green) { Label = { Term = "Team_Save" }, Clicked = popup.OnChangeModifyGuild } },
        };
    }
}
