using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>The start: the record comes from the device, a new player gets the first gifts.</summary>
public static partial class PlayerDataManager
{
    static bool isHooked;

    /// <summary>
    /// Reads the player's record from this device. Also gives a new player the first gifts, and takes a life for a level that the program
    /// left unfinished. These changes aren't saved until the login step has run. The design data has to be loaded before.
    /// </summary>
    public static void LoadLocalData()
    {
        ResetSync();
        userData = GetLocalUserData();
        counted = (CloneUserData(userData), null);
        if (EarlierDues.TakeOver(userData)) Preferences.SetString(SaveKey, Json.Write(userData));
        SetDefaultValue();
        PlayerNeeds.Server.SetUser(userData.uid);
        ChargeAbandonedLevel();
        Hook();
    }

    public static UserData GetLocalUserData()
    {
        Preferences.Recover(SaveKey);
        return SavedRecord.ReadPlayer(SaveKey);
    }

    /// <summary>A deep copy; a new record for null.</summary>
    public static UserData CloneUserData(UserData? record) =>
        record == null ? new() : Json.Read<UserData>(Json.WriteBytes(record))!;

    /// <summary>Gives a record that hasn't been used yet its first coins, lives and boosters.</summary>
    public static void SetDefaultValue()
    {
        if (!IsPristine(Record)) return;
        PlayerNeeds.Reports.StartTransaction();
        GainCoin(OptionDataManager.DefaultCoin, EarnedBy.Default, "Default", "Default");
        GainLife(OptionDataManager.DefaultLife, canOver: false, EarnedBy.Default, "Default", "Default");
        GainFirst(OptionDataManager.DefaultInGamebooster,
            ItemType.BoosterHammer, ItemType.BoosterHBomb, ItemType.BoosterVBomb, ItemType.BoosterShuffle);
        GainFirst(OptionDataManager.DefaultPrebooster,
            ItemType.PreBoosterRainbow, ItemType.PreBoosterHBomb, ItemType.PreBoosterSimpleBomb);
        PlayerNeeds.Reports.EndTransaction();
    }

    /// <summary>
    /// Whether a record hasn't been used yet. A damaged record with a player id counts as used, even if it seems empty: its coins
    /// may only be unreadable, and come back from the server.
    /// </summary>
    static bool IsPristine(UserData record) => record is { gid: 1, try_count: 0, coin: 0 } and not { uid: not 0, unread_list: not null };

    static void GainFirst(int count, params ReadOnlySpan<ItemType> items)
    {
        if (count <= 0) return;
        foreach (var item in items) GainItem(item, count, EarnedBy.Default, "Default", "Default");
    }

    /// <summary>Takes a life if the program ended in the middle of a level that wasn't won, as if the player had given up.</summary>
    static void ChargeAbandonedLevel()
    {
        if (!Record.need_life_reduce_on_start) return;
        int before = Life;
        bool isWon = Dues.Of<GameEndInfo>().Exists(static won => !won.isBooked);
        if (!isWon) ConsumeLife(1, ConsumeBy.LevelPlay, Record.game_pause_timestamp, "Quit", "");
        (livesBeforeLoss, hasLostStreak) = (Life < before ? before : 0, !isWon && Record.gifts_at_stake > 0);
        Record.need_life_reduce_on_start = false;
    }

    static void Hook()
    {
        if (isHooked) return;
        isHooked = true;
        SpecNeeds.Player = new DesignDataPlayer();
        PlayerNeeds.Calendar.AddTick(LifeTimeTick);
        PlayerNeeds.Calendar.AddTick(FollowUnlimitedTimes);
        AppSignals.Pause += OnPause;
        AppSignals.Quit += OnQuit;
        GameLoop.FrameEnded += OnFrameEnd;
    }

    static void OnPause(bool paused)
    {
        if (paused) OnQuit();
    }

    static void OnQuit()
    {
        StampTime();
        SaveUserData(uploadServer: true);
    }

    static void StampTime()
    {
        Record.game_pause_timestamp = Now;
        Record.latest_timestamp = Math.Max(Record.latest_timestamp, Now);
    }
}
