using System.Globalization;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Input;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;

namespace Velmorra.Services;

/// <summary>The video that pays a reward: our own trailer. It can be closed at any moment, but pays only at its end.</summary>
public sealed class VideoClip : Component, IStart, IUpdate
{
    public const float Length = 12;

    /// <summary>Above the loading overlay.</summary>
    const int Order = 9_700;

    readonly Action onReward, onHidden;
    readonly Label seconds = new(Look.Count) { Y = 2 };
    readonly Panel clock;
    readonly Panel earned;
    readonly Button cross;
    float time;
    bool isOver;
    string? music;

    VideoClip(Action onReward, Action onHidden)
    {
        (this.onReward, this.onHidden) = (onReward, onHidden);
        clock = new(Look.GoldBadge, 84, 84) { Anchors = Anchors.TopLeft, X = 62, Y = -62, Children = { seconds } };
        earned = new(Look.GreenRibbon, 430, 84)
        {
            Anchors = Anchors.Top, Y = -62, Active = false,
            Children = { new Label(Look.GreenRibbon.Text) { Term = "Video_Earned", Y = 4 } },
        };
        cross = new(Look.Red, 78, 82) { Icon = "Icon_Close", Anchors = Anchors.TopRight, X = -58, Y = -62, Clicked = Close };
    }

    /// <summary>Shows the video. False if it can't be shown.</summary>
    public static bool Play(Action onReward, Action onHidden)
    {
        try
        {
            var clip = Build(onReward, onHidden);
            clip.SetLayer(Layers.Screen);
            Scenes.Persistent.Children.Add(clip);
            return true;
        }
        catch (Exception error)
        {
            Log.Exception(error, "video");
            return false;
        }
    }

    public static SceneObject Build(Action onReward, Action onHidden)
    {
        var clip = new VideoClip(onReward, onHidden);
        return new Rect
        {
            Name = "Video",
            Components = { clip, new Canvas { SortingOrder = Order } },
            Children = { VideoScenes.Build(clip.PlayOn), clip.clock, clip.earned, clip.cross },
        };
    }

    /// <summary>Plays the video's music. The game's music continues when the video closes.</summary>
    public void Start()
    {
        music = Audio.Music;
        Audio.PlayMusic("BGM_LOBBY");
    }

    public void Update()
    {
        if (Keys.WentDown(Engine.Input.Key.Escape))
        {
            Close();
            return;
        }
        if (isOver) return;
        time += Time.UnscaledDelta;
        string left = Math.Max(0, (int)MathF.Ceiling(Length - time)).ToString(CultureInfo.InvariantCulture);
        if (seconds.Text != left) seconds.Text = left;
        if (time >= Length) Earn();
    }

    void Earn()
    {
        isOver = true;
        onReward();
        clock.Active = false;
        earned.Active = true;
        earned.PopIn(0.4f, 0.35f).Unscaled();
        cross.ScaleTo(1.15f, 0.4f).With(Ease.InOutSine).Loop(-1, true).Unscaled();
        Audio.Play("level_completed");
    }

    /// <summary>
    /// Called by the button at the end of the trailer. Closes the video, but only after the reward is
    /// earned. An earlier tap does nothing.
    /// </summary>
    void PlayOn()
    {
        if (isOver) Close();
    }

    void Close()
    {
        // If no music was playing before the video, as after a lost level, there is none afterwards.
        if (music == null) Audio.FadeOutMusic();
        else Audio.PlayMusic(music);
        onHidden();
        Object.Destroy();
    }
}
