/*
 * Plays the game without a script and checks that nothing is lost. A loop steps one frame at a
 * time and posts Press at every tenth, which looks at the open popup or menu and does what a
 * player could do there. The first test also presses the back key and calls Kill at random, and
 * CheckBooks compares stars and coins with the records. The loops stop when the house or room is
 * complete and the lobby idle, or after MostFrames.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Input;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Net;
using Velmorra.Story;
using Velmorra.UI;
using Xunit;

namespace Velmorra.Tests.Story;

/// <summary>
/// Somebody renovates the whole house, taking the jobs and looks as they come, while the back key is pressed and the program ends
/// at any moment.
/// </summary>
public sealed class RenovationTests : LobbyVisit
{
    /// <summary>
    /// Stars must equal the number that Player hands out, because CheckBooks balances against it.
    /// </summary>
    const int Stars = 138, MostFrames = 60_000, Kills = 12;

    readonly Random random = new(4);
    int coins;

    [Fact]
    public void TheWholeHouseIsRenovatedWhateverHappens()
    {
        Enter(Player(1));
        coins = PlayerDataManager.Coin;
        Picture.IsOn = false;

        int kills = 0;
        for (int frame = 0; frame < MostFrames && !IsDone; frame++)
        {
            if (frame % 10 == 0) MainThread.Post(Press);
            if (random.Next(60) == 0 && PopupManager.Instance.GetCurrentPopup() is { canBackButtonClose: true } popup) popup.OnClickBackKey();
            Sprites.WaitUntilReady();
            Frames(1);
            if (kills < Kills && random.Next(900) == 0)
            {
                Kill();
                kills++;
            }
        }

        Assert.True(IsDone, $"episode {PlayerDataManager.CurrentEpisode}, {Jobs.BuiltCount} built, popup {PopupManager.Instance.GetCurrentPopupType()}, input {Lobby.HasInput}, due {Dues.Of<DueBox>().Count}, kills {kills}");
        // At least 6 of the 12 restarts must have happened, or the run would say little about
        // them.
        Assert.InRange(kills, Kills / 2, Kills);
        Assert.Equal((true, 1f, false), (Lobby.HasInput, Time.Scale, PlayerDataManager.isLockInteration));
        // The jobs of the house cost 138 stars together, so none may be left over.
        Assert.Equal(0, PlayerDataManager.Star);
        CheckBooks();
    }

    /// <summary>
    /// The player joins a trial in which rooms have other jobs and no scenes. The stove is already built, and its scene was still
    /// due. That scene must not play any more.
    /// </summary>
    [Fact]
    public void ARoomIsFinishedInTheTrialWithoutScenes()
    {
        Enter(Player(1, 1));
        ServerLinks.Fill();
        SpecDataManager.Instance.specData.option!.First(static row => row.option_id == "ABTEST_ON").option_value = "1";
        // The table is emptied, yet jobs 1 to 6 are built at the end, so GetJobData has to bring
        // the trial's jobs. The trial must therefore be on before it is called.
        SpecDataManager.Instance.specData.job = [];
        (ABTest.CurrentTestName, ABTest.UserType) = ("DIALOG_TEST", ABTest.Type.B);
        Jobs.GetJobData();
        Dues.Keep(new DueScene { episode = 1, prop = 1 });
        Picture.IsOn = false;

        for (int frame = 0; frame < MostFrames && !(Jobs.IsCheckCompleteEpisode() && IsIdle); frame++)
        {
            if (frame % 10 == 0) MainThread.Post(Press);
            Sprites.WaitUntilReady();
            Frames(1);
            Assert.False(PopupManager.Instance.GetCurrentPopup() is PopupDialog);
        }

        // Jobs are taken at random, so the records are sorted first. The -1 is the record that the
        // room starts with.
        Assert.Equal([-1, 1, 2, 3, 4, 5, 6], PlayerDataManager.GetEpisodeListData().Select(static record => record.prop_id).Order());
        Assert.Equal((true, 0), (IsIdle, Dues.Of<DueFeast>().Count));
    }

    void Kill()
    {
        Restart();
        Picture.IsOn = false;
        CheckBooks();
    }

    /// <summary>Checks that every star is still there or was spent on a prop, and that every box was paid once or is still due.</summary>
    void CheckBooks()
    {
        var tables = SpecDataManager.Instance;
        var records = PlayerDataManager.GetEpisodeListData();
        int spent = records.Sum(record => tables.GetEpisodeJobSpec(record.episode_id, record.prop_id)?.star ?? 0);
        Assert.Equal(Stars, PlayerDataManager.Star + spent);

        int earned = 0;
        foreach (var room in tables.GetEpisodeSpec())
        {
            var jobs = tables.GetEpisodeJobSpecList(room.id);
            // One record of an entered room is its -1. A room not entered yet gives 0 - 1 = -1,
            // which becomes 0 below.
            int built = records.Count(record => record.episode_id == room.id) - 1;
            // Boxes go by the number of builds, not by which jobs they were: after three builds,
            // the boxes of the first three rows are earned.
            earned += jobs.Take(Math.Max(0, built)).Sum(job => CoinsIn(job.reward_group_id));
            if (built == jobs.Count) earned += CoinsIn(room.reward_group_id);
        }
        int due = Dues.Of<DueBox>().SelectMany(box => box.GetRewards()).Where(IsCoin).Sum(reward => reward.reward_count);
        // A box is earned before it is paid. If it holds 50 coins, they count in due until then
        // and in Coin afterwards, so the sum stays the same.
        Assert.Equal(coins + earned, PlayerDataManager.Coin + due);

        int CoinsIn(int group) => tables.GetRewardDataList(group).Where(IsCoin).Sum(reward => reward.reward_count);
        static bool IsCoin(SpecReward reward) => reward.item_id == (int)ItemType.Coin;
    }

    static bool IsDone => PlayerDataManager.IsEveryEpisodeComplete() && IsIdle;

    /// <summary>
    /// A box still due counts as unfinished, so the run goes on until it is paid.
    /// </summary>
    static bool IsIdle => !Lobby.isBuilding && !PopupManager.Instance.IsOpendedPopup()
        && Lobby.HasInput && !PlayerDataManager.isLockInteration && Dues.Of<DueBox>().Count == 0;

    /// <summary>Presses something, if anything can be pressed.</summary>
    void Press()
    {
        if (!Lobby.HasInput) return;
        switch (PopupManager.Instance.GetCurrentPopup())
        {
            case PopupJobList list when !list.IsPaying:
                var rows = list.Object.GetAll<ItemJob>().FindAll(row => row is { IsRunning: true, isSelect: false });
                if (rows.Count > 0) rows[random.Next(rows.Count)].GetDown<Button>()!.Click();
                break;
            case PopupEpisodeUnlock unlock:
                unlock.OnClickUnLock();
                break;
            // One press in twelve skips the scene. The others fall to the next case, which touches
            // the screen, so this case must stand first.
            case PopupDialog scene when random.Next(12) == 0:
                scene.Object.GetAll<Button>().Find(button => button.Name == "Skip")!.Click();
                break;
            case PopupDialog:
                InputQueue.Press(360, 700);
                InputQueue.Release(360, 700);
                break;
            case PopupItemReward reward:
                reward.OnClickBackBlock();
                break;
            // This must come before the other null case, which could open the job list over the
            // menu.
            case null when Scenes.Find<UIIconSelectMenu>() is { } looks:
                var buttons = looks.Object.GetAll<Button>().FindAll(button => button.IsRunning);
                buttons[random.Next(buttons.Count)].Click();
                break;
            case null when !Lobby.isBuilding && !PlayerDataManager.isLockInteration:
                if (Jobs.IsCheckCompleteEpisode()) Lobby.OnClickNewEpisode();
                else Lobby.OnClickBuildUp();
                break;
        }
    }
}
