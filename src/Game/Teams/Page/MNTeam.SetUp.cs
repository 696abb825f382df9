using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Net;

namespace Velmorra.Teams;

/// <summary>
/// Decides what the team page shows. If the service couldn't be reached, it is asked again as soon as there is a connection.
/// </summary>
public sealed partial class MNTeam : IStart
{
    const float Patience = 10;

    bool isSetUp, hasFailed;
    int questions;

    static bool IsOffline => IRVManager.Instance.CurrentNetStatus == NetReachabilityStatus.Offline;

    public void Start()
    {
        IRVManager.Instance.AddOnNetworkStateChangeFunction(OnNetworkChanged);
        VelmoAuth.OnAuth += OnAuth;
        Run(SetGuild());
    }

    protected override void OnDestroy()
    {
        if (IRVManager.IsLive) IRVManager.Instance.RemoveOnNetworkStateChangeFunction(OnNetworkChanged);
        VelmoAuth.OnAuth -= OnAuth;
        if (ChatManager.IsLive && ChatManager.Instance.View == talk) ChatManager.Instance.View = null;
        base.OnDestroy();
    }

    IEnumerator<Wait> SetGuild()
    {
        yield return Wait.EndOfFrame;
        isSetUp = true;
        talk.Begin();
        SetUp();
        Run(AskForAnswers());
    }

    /// <summary>Waits for the player's signed token, without which the team service tells nothing.</summary>
    IEnumerator<Wait> WaitForAuth()
    {
        ShowLoadingPage();
        VelmoAuth.AuthOnLogin();
        yield return Wait.Seconds(Patience);
        if (VelmoAuth.AuthData == null && goLoading.Active) Fail();
    }

    void SetUp()
    {
        GetHeart();
        // Pays coins that the chat still owes. A player who has left the team doesn't get the messages with which they are usually paid.
        if (ChatReward.All.Count > 0) ChatManager.Instance.PayLeftovers();
        if (!isInitGuildTutorial()) InitGuildUI();
        else
        {
            ShowStart(pnGuildTutorial);
            GuildManager.Instance.isInitGuildInfo = true;
        }
    }

    /// <summary>Shows the player's team, or the tabs for finding or founding one.</summary>
    public void InitGuildUI()
    {
        hasFailed = false;
        if (SetOffline()) GuildManager.Instance.isInitGuildInfo = true;
        else if (VelmoAuth.AuthData == null) Run(WaitForAuth());
        else if (PlayerDataManager.guild_id != 0)
        {
            if (!pnInitGuild[0].Active) ShowLoadingPage();
            LoadMyTeam(isChatInit: true);
        }
        else
        {
            InitGuild();
            GuildManager.Instance.isInitGuildInfo = true;
        }
    }

    /// <summary>Shows the teams or, if that isn't possible, the reason. True if it shows the reason.</summary>
    bool SetOffline()
    {
        var shown = IsOffline ? pnOffline : PlayerDataManager.Level < OptionDataManager.Default_Guild_Create_Level ? pnLocked : pnTeams;
        ShowStart(shown);
        return shown != pnTeams;
    }

    void ShowLoadingPage()
    {
        goLoading.Active = true;
        foreach (var page in pnInitGuild) page.Active = false;
    }

    /// <summary>
    /// Makes the callback for a request that fails. Call this before you send the request: if a later request has been sent by the time
    /// this one fails, the failure is ignored.
    /// </summary>
    static Action FailIfLast()
    {
        if (!IsLive) return static () => { };
        var page = Instance;
        int question = ++page.questions;
        return () =>
        {
            if (page.IsAlive() && question == page.questions) page.Fail();
        };
    }

    /// <summary>Shows that the service hasn't answered. When the player comes back to the page, it is asked again.</summary>
    void Fail()
    {
        hasFailed = true;
        goLoading.Active = false;
        GuildManager.Instance.isInitGuildInfo = true;
        if (pnTeams.Active) ShowStart(pnOffline);
    }

    void OnAuth(AuthData auth)
    {
        if (isSetUp) SetUp();
    }

    void OnNetworkChanged(NetReachabilityStatus status)
    {
        if (isSetUp && status == NetReachabilityStatus.NetVerified && pnOffline.Active) SetUp();
    }

    /// <summary>
    /// Loads the team or the teams again when the player comes to the page: the server doesn't tell by itself who has joined or left.
    /// </summary>
    void OnOpen()
    {
        if (!isSetUp || isGuildTutorial) return;
        talk.HasNews = false;
        OnCilckChatBtnGuild(Talk);
        bool hasTeam = PlayerDataManager.guild_id != 0;
        if (hasFailed || hasTeam != pnInitGuild[0].Active) SetUp();
        else if (!pnTeams.Active) return;
        else if (hasTeam) LoadMyTeam();
        else if (pendingList.Count > 0) SetViewAsync().Forget();
    }
}
