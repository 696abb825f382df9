using Velmorra.Data;
using Velmorra.Engine;

namespace Velmorra.Net;

/// <summary>What the first login and all later ones do with the reply.</summary>
public static class LoginStep
{
    /// <summary>As whom the game logs in by itself. Null where nobody answers, or the server refuses the guest too.</summary>
    public static async Task<ResponsePacket_Login?> Ask()
    {
        var account = LoginAccount.Present;
        var (reply, isRefused) = await Ask(account);
        if (!isRefused || account.Platform == LoginAccount.GuestPlatform || account != LoginAccount.Present) return reply;
        LoginAccount.IsRefused = true;
        return (await Ask(LoginAccount.Present)).Reply;
    }

    /// <summary>For a player who has chosen the account.</summary>
    public static Task<(ResponsePacket_Login? Reply, bool IsRefused)> Ask(LoginAccount account)
    {
        var answer = new TaskCompletionSource<(ResponsePacket_Login?, bool)>();
        NetworkRequest.RequestLogin(account.Platform, account.Id, LoginAccount.Name,
            reply => answer.TrySetResult((reply, false)), () => answer.TrySetResult((null, false)), () => answer.TrySetResult((null, true)));
        return answer.Task;
    }

    /// <summary>True if the server's record took the place of this one. Null if the game stumbles over the reply: then nothing has come of it.</summary>
    /// <param name="reply">The server's.</param>
    /// <param name="platform">Of the account that it is for.</param>
    public static bool? Take(ResponsePacket_Login reply, string platform)
    {
        var (bringBack, token, former) = (PlayerDataManager.Remember(), NetworkManager.token, NetworkManager.auth_platform);
        bool replaced = false;
        if (!Succeeds(Join))
        {
            NetworkManager.SetNetworkInfo(token, former);
            bringBack();
            return null;
        }
        Succeeds(() => TakeOver(reply));
        return replaced;

        void Join()
        {
            NetworkManager.SetNetworkInfo(reply.token, platform);
            PlayerDataManager.SetSocialPlatform(platform);
            replaced = Merge(reply);
        }
    }

    /// <summary>With the record of this device, until a later login has an answer.</summary>
    public static void GoOnAlone()
    {
        Merge(null);
        BackgroundSyncManager.Instance.LogInLater();
    }

    /// <summary>The device's record and the server's become one, and what differs goes up.</summary>
    static bool Merge(ResponsePacket_Login? reply)
    {
        bool replaced = PlayerDataManager.LoginSuccess(reply?.user_info, reply?.current_user_talent_show, reply?.current_user_league, reply?.IsBinding == true, reply?.is_apart == true);
        PlayerDataManager.UploadUserData();
        PlayerDataManager.loginData = reply;
        LoginAccount.Playing = LoginAccount.Present;
        return replaced;
    }

    /// <summary>What the server alone knows. Without some of it, the game is the player's all the same.</summary>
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
