using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Net;

namespace Velmorra.Teams;

/// <summary>
/// Decides what the team page shows. If the team service couldn't be reached, the game tries again when the connection returns.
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

    /// <summary>Waits for the player's signed token, because the team service needs it.</summary>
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
        // Pays coins that are still due from the chat. A player who has left the team no longer gets the chat messages that trigger the
        // payment.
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

    /// <summary>Shows the teams, or the reason why they aren't available. Returns true if they aren't available.</summary>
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
    /// Creates the callback for a request that fails. Call this before sending the request. The callback does nothing if a later request
    /// was sent.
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

    /// <summary>Shows that the team service doesn't answer. The game tries again when the player returns to the page.</summary>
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
    /// Reloads the player's team when the player opens the page. Without a team, reloads the list of teams while one of them hasn't
    /// answered the player yet. The server doesn't report changes by itself.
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
