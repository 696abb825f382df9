/*
 * Fill creates one Link and puts it in four slots of PlayerNeeds and SpecNeeds, so code that reads
 * those slots needs Fill to have run first. The Link keeps no state: its properties read the
 * login, the A/B tests, the clock or the network status anew at each use. Its requests hand their
 * results to callbacks.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Velmorra.Data;
using Velmorra.Engine.Regional;

namespace Velmorra.Net;

/// <summary>Connects the player's record and the design data with the server, which they know only through interfaces.</summary>
public static class ServerLinks
{
    sealed class Link : IPlayerServer, ISpecServer, ISpecTests, ISpecCalendar
    {
        public bool IsStaging => PacketContainer.IsStaging;
        public bool HelpsWithDifficulty => ABTest.DynamicBalance.IsABTestRunning();

        public string Account => LoginAccount.Present.Key;
        /// <summary>
        /// An account without an id on this device falls back to the guest's: with 0 for the
        /// account and 57 for the guest this gives 57. It is 0 if neither has one.
        /// </summary>
        public int KnownUser => KnownPlayers.Of(LoginAccount.Present) is not 0 and var player ? player : KnownPlayers.Of(LoginAccount.Guest);

        public void SetUser(int uid)
        {
            VelmoAuth.SetServer(EnumServer.PRODUCTION);
            VelmoAuth.SetUID(uid);
        }

        public void Save(JsonObject difference, Action onSuccess) => NetworkRequest.RequestSave(difference, onSuccess, null);

        public bool GetFinalRanking(TalentRewardAbleData show, Action<List<RankInfo>?> answered)
        {
            // After false, the callback never runs. After true, a failed request passes null to
            // it.
            if (!NetworkRequest.CanAsk) return false;
            NetworkRequest.RequestGetTalentRewardUserList(show, reply => answered(reply.ranking_list), () => answered(null));
            return true;
        }

        public void GetSentHearts(Action<List<GetHelpSendList>> onSuccess) =>
            NetworkRequest.RequestHelpHeartReqest(reply => onSuccess(reply.send_help_list), null);

        public bool IsOffline => Framework.IRVManager.Instance.CurrentNetStatus == Framework.NetReachabilityStatus.Offline;

        public string? FaultIn(ResGetSpecAllData tables) => ServerTables.FaultIn(tables);

        public void Request(string endPoint, string? spec_list, Action<JsonElement> onSuccess, Action onFail) =>
            NetworkManager.Request(endPoint, spec_list == null ? new ReqBase() : new RequestPacket_GetSpec { spec_list = spec_list }, onSuccess, onFail);

        public bool BuildsWithDialogs => ABTest.DialogTest.IsABTestRunning();
        /// <summary>
        /// Only group A of the running shop test can get a surcharge.
        /// </summary>
        public int CoinSurcharge => ABTest.ShopTest.IsABTestRunning() ? ABTest.ShopTest.GetCoinAdditionalPrice() : 0;
        /// <summary>
        /// The test must be checked first, since the second call looks only at the group, which may
        /// belong to another test.
        /// </summary>
        public bool WithholdsContinueBoosters => ABTest.ShopTest.IsABTestRunning() && !ABTest.ShopTest.GiveMoreContinueBenefit();

        public DateTime PacificNow => PacificTime.Now;
        public DateTime ServerNow => ServerTime.GetServerTime();
    }

    public static void Fill()
    {
        var link = new Link();
        PlayerNeeds.Server = link;
        SpecNeeds.Server = link;
        SpecNeeds.Tests = link;
        SpecNeeds.Calendar = link;
    }
}
