using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Net;

namespace Velmorra.Teams;

/// <summary>
/// Lives that mates have sent. One that the player takes stands in <see cref="Dues"/> until the server's answer is here, and the
/// server answers a repeat like the first time: whatever is lost on the way, the life waits here, and is paid once.
/// </summary>
static class SentLives
{
    /// <summary>Lists of the server may be older than their payment.</summary>
    static readonly HashSet<string> paid = [];

    static SentLives() => GameLoop.OnReset(paid.Clear);

    static List<GetHelpList> Due => Dues.Of<GetHelpList>();

    /// <param name="told">The server's list. An empty one changes nothing.</param>
    public static void Update(List<GetHelpList> told)
    {
        if (told.Count > 0) GuildManager.Instance.heartList = told;
        var waiting = GuildManager.Instance.heartList;
        waiting.RemoveAll(static life => paid.Contains(KeyOf(life)));
        waiting.AddRange(Due.Where(due => !waiting.Exists(life => KeyOf(life) == KeyOf(due))));
    }

    public static void Take(GetHelpList life, Action taken, Action failed)
    {
        if (Find(life) == null) Dues.Keep(life);
        PlayerDataManager.SaveUserData(uploadServer: false);
        NetworkRequest.RequestGuildGetHeartReceiveReqest(life.request_timestamp, life.message_type, life.sender_uid, () => Pay(life, taken), () =>
        {
            if (Find(life) is { } due) Dues.Settle(due);
            failed();
        }, onSilence: failed);
    }

    /// <summary>One write holds the life, and that it is due no more.</summary>
    static void Pay(GetHelpList life, Action taken)
    {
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
