using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Net;

namespace Velmorra.Teams;

/// <summary>
/// Lives that members have sent to the player. When the player takes a life, <see cref="Dues"/> keeps it until the server answers. So no
/// life is lost if the connection breaks.
/// </summary>
static class SentLives
{
    /// <summary>The lives that the player has got in this run. An older list from the server may still include them.</summary>
    static readonly HashSet<string> paid = [];

    /// <summary>The lives that the player has taken and the server hasn't confirmed yet.</summary>
    static readonly HashSet<string> coming = [];

    static SentLives() => GameLoop.OnReset(static () =>
    {
        paid.Clear();
        coming.Clear();
    });

    public static int Coming => coming.Count;

    static List<GetHelpList> Due => Dues.Of<GetHelpList>();

    public static bool IsComing(GetHelpList life) => coming.Contains(KeyOf(life));

    /// <summary>Called when another player logs in, because no answers to the former player come any more.</summary>
    public static void StopWaiting() => coming.Clear();

    /// <param name="told">The server's list of lives. If it is empty, the game keeps its current list.</param>
    public static void Update(List<GetHelpList> told)
    {
        if (told.Count > 0) GuildManager.Instance.heartList = told;
        var waiting = GuildManager.Instance.heartList;
        waiting.RemoveAll(static life => paid.Contains(KeyOf(life)));
        waiting.AddRange(Due.Where(due => !waiting.Exists(life => KeyOf(life) == KeyOf(due))));
    }

    public static void Take(GetHelpList life, Action taken, Action failed)
    {
        if (!coming.Add(KeyOf(life))) return;
        if (Find(life) == null) Dues.Keep(life);
        PlayerDataManager.SaveUserData(uploadServer: false);
        NetworkRequest.RequestGuildGetHeartReceiveReqest(life.request_timestamp, life.message_type, life.sender_uid, () => Pay(life, taken), () =>
        {
            if (Find(life) is { } due) Dues.Settle(due);
            Fail();
        }, onSilence: Fail);

        void Fail()
        {
            coming.Remove(KeyOf(life));
            failed();
        }
    }

    /// <summary>
    /// Gives the player the life. One save both adds the life and removes it from what is due, so it can't be given twice.
    /// </summary>
    static void Pay(GetHelpList life, Action taken)
    {
        coming.Remove(KeyOf(life));
        if (Find(life) is { } due)
        {
            paid.Add(KeyOf(life));
            GuildManager.Instance.heartList.RemoveAll(other => KeyOf(other) == KeyOf(life));
            PlayerDataManager.Receive(due, [new() { item_id = (int)ItemType.Life, reward_count = 1 }], EarnedBy.Guild, "SquadRequest", "SquadRequest");
            PlayerDataManager.SaveUserData(uploadServer: true);
        }
        taken();
    }

    static GetHelpList? Find(GetHelpList life) => Due.Find(due => KeyOf(due) == KeyOf(life));

    static string KeyOf(IFromOutside life) => life.Key;
}
