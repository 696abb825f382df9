using Velmorra.Data;
using Velmorra.Engine;

namespace Velmorra.Net;

/// <summary>Logs in and handles the server's reply, both at the start and later.</summary>
public static class LoginStep
{
    /// <summary>
    /// Logs in with the account in use or, if the server refuses that, as the guest. Null if nobody answers, or the guest is refused too.
    /// </summary>
    public static async Task<ResponsePacket_Login?> Ask()
    {
        var account = LoginAccount.Present;
        var (reply, isRefused) = await Ask(account);
        if (!isRefused || account.Platform == LoginAccount.GuestPlatform || account != LoginAccount.Present) return reply;
        LoginAccount.IsRefused = true;
        return (await Ask(LoginAccount.Present)).Reply;
    }

    /// <summary>Logs in with this account and no other.</summary>
    public static Task<(ResponsePacket_Login? Reply, bool IsRefused)> Ask(LoginAccount account)
    {
        var answer = new TaskCompletionSource<(ResponsePacket_Login?, bool)>();
        NetworkRequest.RequestLogin(account.Platform, account.Id, LoginAccount.Name,
            reply => answer.TrySetResult((reply, false)), () => answer.TrySetResult((null, false)), () => answer.TrySetResult((null, true)));
        return answer.Task;
    }

    /// <summary>
    /// Handles the reply to a login. True if the record that was played on this device has been replaced. Null if an error
    /// occurred: everything is then as it was before.
    /// </summary>
    /// <param name="reply">The server's reply.</param>
    /// <param name="platform">The kind of account that has logged in.</param>
    public static bool? Take(ResponsePacket_Login reply, string platform)
    {
        var (bringBack, token, former) = (PlayerDataManager.Remember(), NetworkManager.token, NetworkManager.auth_platform);
        var (uid, name) = (PlayerDataManager.UserID, PlayerDataManager.NickName);
        bool replaced = false;
        if (!Succeeds(Join))
        {
            NetworkManager.SetNetworkInfo(token, former);
            bringBack();
            return null;
        }
        Succeeds(() => TakeOver(reply));
        if (uid == PlayerDataManager.UserID && Nicknames.IsAllowed(name) && PlayerDataManager.IsUserNeverChangedNickname()) TellAgain(name);
        return replaced;

        void Join()
        {
            NetworkManager.SetNetworkInfo(reply.token, platform);
            PlayerDataManager.SetSocialPlatform(platform);
            replaced = Merge(reply);
        }
    }

    /// <summary>Goes on without the server, with the record of this device, until a later login succeeds.</summary>
    public static void GoOnAlone()
    {
        Merge(null);
        BackgroundSyncManager.Instance.LogInLater();
    }

    /// <summary>
    /// Merges the server's record into the device's, and uploads what differs. True if the record that was played on this device
    /// has been replaced.
    /// </summary>
    static bool Merge(ResponsePacket_Login? reply)
    {
        bool replaced = PlayerDataManager.LoginSuccess(
            reply?.user_info, reply?.current_user_talent_show, reply?.current_user_league,
            reply?.IsBinding == true, reply?.is_apart == true);
        PlayerDataManager.UploadUserData();
        PlayerDataManager.loginData = reply;
        LoginAccount.Playing = LoginAccount.Present;
        return replaced;
    }

    /// <summary>Stores what only the server knows. If this fails, the login still counts.</summary>
    static void TakeOver(ResponsePacket_Login reply)
    {
        PlayerDataManager.SetTalentShowOpen(reply.open_talent_show);
        if (reply.current_user_league?.user_league?.group_id > 0) PlayerDataManager.isLeagueEnteredOnLogin = true;
        PlayerDataManager.guild_id = reply.guild_id;
        PlayerDataManager.guild_life_expire_timestamp = reply.user_info?.guild_life_expire_timestamp ?? 0;
        PlayerDataManager.user_pu_tier = reply.user_pu_tier;
        PlayerDataManager.ComebackReward = reply.comeback_reward;
        PlayerDataManager.noticesList = reply.user_notice;
        if (PlayerDataManager.guild_id != 0) PlayerDataManager.GetHelpHeart();
        VelmoAuth.AuthOnLogin();
        PacketContainer.Initialize();
        PlayerDataManager.TakeAlbums(reply.user_collection_album_list);
    }

    /// <summary>Tells the player's name to a server that has forgotten it, as after a backup of its data was restored.</summary>
    static void TellAgain(string name) =>
        NetworkRequest.RequestSetUserNickname(name, () => PlayerDataManager.UserNicknameChangeTemporary(name), null, null);

    static bool Succeeds(Action step)
    {
        try
        {
            step();
            return true;
        }
        catch (Exception error)
        {
            Log.Exception(error, "login");
            return false;
        }
    }
}
