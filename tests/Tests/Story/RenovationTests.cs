using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Story;
using Xunit;

namespace Velmorra.Tests.Story;

/// <summary>Somebody renovates the whole house, taking the jobs and looks as they come.</summary>
public sealed class RenovationTests : LobbyVisit
{
    const int MostFrames = 60_000;

    readonly Random random = new(4);

    [Fact]
    public void TheWholeHouseIsRenovated()
    {
        Picture.IsOn = false;
        Enter(Player(1));
        int coins = PlayerDataManager.Coin;

        for (int frame = 0; frame < MostFrames && !IsDone; frame++)
        {
            if (frame % 10 == 0) Play();
            Sprites.WaitUntilReady();
            Frames(1);
        }

        Assert.True(IsDone, $"episode {PlayerDataManager.CurrentEpisode}, {Jobs.BuiltCount} built, building {Lobby.isBuilding}, input {Lobby.HasInput}, popup {PopupManager.Instance.GetCurrentPopupType()}, stars {PlayerDataManager.Star}");
        Frames(60);
        Assert.True(Lobby.HasInput);
        Assert.Equal(1, Time.Scale);
        Assert.Equal(0, PlayerDataManager.Star);
        Assert.Equal(coins + CoinsInAllBoxes(), PlayerDataManager.Coin);
    }

    static bool IsDone => Jobs.IsCompleteAllEpisode() && !Lobby.isBuilding && !PopupManager.Instance.IsOpendedPopup() && Lobby.HasInput;

    static int CoinsInAllBoxes()
    {
        var tables = SpecDataManager.Instance;
        return tables.GetEpisodeSpec().Select(room => room.reward_group_id)
            .Concat(tables.GetEpisodeSpec().SelectMany(room => tables.GetEpisodeJobSpecList(room.id)).Select(job => job.reward_group_id))
            .SelectMany(tables.GetRewardDataList).Where(reward => reward.item_id == (int)ItemType.Coin).Sum(reward => reward.reward_count);
    }

    /// <summary>Presses something, if anything can be pressed.</summary>
    void Play()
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
            case null when Scenes.Find<UIIconSelectMenu>() is { } looks:
                var buttons = looks.Object.GetAll<Button>().FindAll(button => button.IsRunning);
                buttons[random.Next(buttons.Count)].Click();
                break;
            case null when !Lobby.isBuilding:
                if (Jobs.IsCheckCompleteEpisode()) Lobby.OnClickNewEpisode();
                else Lobby.OnClickBuildUp();
                break;
        }
    }
}
