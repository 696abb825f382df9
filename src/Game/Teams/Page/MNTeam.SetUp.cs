using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Net;

namespace Velmorra.Teams;

/// <summary>Which page the player sees. What couldn't be asked is asked again as soon as somebody may answer.</summary>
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

    /// <summary>Teams are shown only to players whom the server has vouched for.</summary>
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
        // Whoever has left the team since doesn't hear the chat.
        if (ChatReward.All.Count > 0) ChatManager.Instance.PayLeftovers();
        if (!isInitGuildTutorial()) InitGuildUI();
        else
        {
            ShowStart(pnGuildTutorial);
            GuildManager.Instance.isInitGuildInfo = true;
        }
    }

    /// <summary>Shows the player's team, or the ways to one.</summary>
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

    /// <summary>True if there are no teams to be shown, but the reason.</summary>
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

    /// <summary>For a question that is asked now: it may fail when a later one has long been answered.</summary>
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

    /// <summary>Nobody has answered. The player may look in again.</summary>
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

    /// <summary>Nobody tells the game who has come or gone meanwhile, so it asks.</summary>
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
