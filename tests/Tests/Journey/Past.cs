using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Tests.Journey;

/// <summary>
/// Makes up the past of a player who begins at a later level: the stars have been spent on rooms, the free continue is used, and
/// what was introduced on the way needs no introduction.
/// <c>dotnet run --project tests/Tests -- past LEVEL FOLDER</c> prepares a folder to play on in.
/// </summary>
static class Past
{
    const int Coins = 3000, Lives = 5, Boosters = 3, Tickets = 4;

    static readonly ItemType[] boosters =
    [
        ItemType.PreBoosterHBomb, ItemType.PreBoosterSimpleBomb, ItemType.PreBoosterRainbow,
        ItemType.BoosterHammer, ItemType.BoosterHBomb, ItemType.BoosterVBomb, ItemType.BoosterShuffle,
    ];

    /// <summary>What is introduced on the way: from which level, and how the device remembers that it was.</summary>
    static (int Level, Action Remember)[] Introductions =>
    [
        (1, static () => Preferences.SetInt("Prologe", 1)),
        (1, static () => Preferences.SetBool("InitDialog", true)),
        (2, static () => Preferences.SetBool("InitTutorial", true)),
        (7, static () => Preferences.SetInt("PreBoosetTutorial", 1)),
        (OptionDataManager.CollectionStartLevel, static () => Preferences.SetInt("InitFirstCollect", 1)),
        (OptionDataManager.CollectionStartLevel, static () => Preferences.SetBool("InitAlbumTutorial", true)),
        (16, static () => Preferences.SetBool("WELCOME_BUNDLE_SHOWN", true)),
        (OptionDataManager.Default_Guild_Create_Level, static () => Preferences.SetBool("InitGuildDialog", true)),
        (OptionDataManager.PobbleCookieStartLevel, static () => Preferences.SetInt("Popup_PobbleCookie", 1)),
        (OptionDataManager.PobbleGiftStartLevel, static () => Preferences.SetInt("GiftTutorial", 1)),
        (OptionDataManager.SeasonPassStartLevel, static () => Preferences.SetInt("InitFirstSeason", 1)),
        (OptionDataManager.SeasonPassStartLevel, static () => Preferences.SetBool("InitSeasonTutorial", true)),
    ];

    /// <summary>Saves a player with such a past in a folder, which the game then uses.</summary>
    public static UserData Write(string folder, int level)
    {
        AppFolders.Use(folder);
        SpecDataManager.Instance.LoadLocalSpecData();
        var player = At(level);
        Preferences.SetString("UserData", Json.Write(player));
        foreach (var (from, remember) in Introductions)
            if (from < level) remember();
        Preferences.Flush();
        GameLoop.Reset();
        AppFolders.Use(folder);
        return player;
    }

    static UserData At(int level)
    {
        var player = new UserData
        {
            gid = level, star = level - 1, coin = Coins, life = Lives, is_continue = 1, nickname = "Vexa",
            user_item_list = [.. boosters.Select(static item => new UserItemData_Real((int)item, Boosters)), new((int)ItemType.photo_album_ticket, Tickets)],
        };
        while (Furnish(player)) { }
        return player;
    }

    /// <summary>Builds the next room as far as the stars go. True if all of it is built.</summary>
    static bool Furnish(UserData player)
    {
        var jobs = SpecDataManager.Instance.GetEpisodeJobSpecList(player.episode_id + 1);
        if (jobs.Count == 0) return false;
        player.episode_id++;
        Build(-1);
        foreach (var job in jobs)
        {
            if (job.star > player.star) return false;
            player.star -= job.star;
            Build(job.prob_id);
        }
        return true;

        void Build(int prop) => player.user_episode_list.Add(new()
        {
            episode_id = player.episode_id, prop_id = prop, build_state = 1, build_gid = player.gid, variation = prop < 0 ? 0 : 1,
        });
    }
}
