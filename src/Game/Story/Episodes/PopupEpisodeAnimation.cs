using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;

namespace Velmorra.Story;

/// <summary>Replays how a finished room was built, with each prop in its first look.</summary>
public sealed class PopupEpisodeAnimation : Popup
{
    public static readonly Template Template = new("PopupEpisodeAnimation", static () =>
    {
        var popup = new PopupEpisodeAnimation { isOpenTweening = false, openSoundID = "popup_open", closeSoundID = "popup_close", useBackBlockClose = false };
        return new Rect
        {
            Anchors = Anchors.Fill, Components = { popup },
            Children =
            {
                new Image(Color.Hex(0xfbe9cf)) { Anchors = Anchors.Fill, CatchesTouches = true },
                BaseRigManager.Build(popup.room),
                new CrossButton(popup.OnPopupClose) { X = -60, Y = -64 },
                new Rect(220, 84) { Anchors = Anchors.Bottom, Y = 90, Children = { popup.speed } },
            },
        };
    });

    readonly BaseRigManager room = new();
    readonly ReplaySpeed speed = new();
    Engine.Routine? replay;
    int lastAsked;

    public override void OnPopupOpen() => AppEventManager.OnPopupOpenCheck();

    /// <summary>Lets go of the room. Otherwise its pictures would stay in memory as long as the closed popup waits in the pool.</summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        if (!IsCovered) room.skeletonGraphic.Data = null;
    }

    public async Task Init(int idx)
    {
        int asked = ++lastAsked;
        var data = await EpisodeResourceLoader.LoadEpisodeAsync(idx);
        // The popup may have been closed while the room was loading, and even opened again for another room.
        if (asked != lastAsked || !IsOnTop) return;
        room.ChangeRoom(data, idx, BaseRigManager.BaseTrackInReplays);
        room.ChangeProbSkin(RoomNames.Dirt);
        var records = SpecDataManager.Instance.GetEpisodeJobSpecList(idx)
            .ConvertAll(job => new UserEpisodeData { episode_id = idx, prop_id = job.prob_id, variation = 1 });
        replay = Run(room.SetCharAnimation(records, null));
    }

    /// <summary>Sets the speed of the replay again, because a scene above this popup has changed the speed of the game.</summary>
    public override void OnPopupShow()
    {
        base.OnPopupShow();
        if (replay is { IsDone: false }) speed.SettingAuto();
    }
}
