using System.Globalization;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>One goal on the display: its icon and how many are left, or a check mark.</summary>
public sealed class IngameMissionInfo : Component
{
    public Label textCount = null!;
    public Animator anim = null!;
    public Image imageBlock = null!, imageComplete = null!;

    /// <summary>The particles that fly off when an icon lands.</summary>
    public Particles? impactParticle;

    Mission mission = null!;

    /// <summary>The number that is shown; -1 for none yet. It only falls, unless the goal is raised.</summary>
    int minCount = -1;

    /// <summary>How many are left to collect, counting those whose icons are still flying here.</summary>
    public int CurrentShowCount { get; private set; }

    public void InitMission(Mission mission)
    {
        this.mission = mission;
        minCount = -1;
        imageBlock.Sprite = mission.Example.GetMissionIcon(BoardManager.Instance.objects.GetVisual(mission.block));
        Refresh(0, false);
    }

    public void Refresh(int effectCount, bool playCollectAnim)
    {
        CurrentShowCount = mission.count + effectCount;
        if (minCount < 0 || CurrentShowCount < minCount)
        {
            minCount = CurrentShowCount;
            if (playCollectAnim)
            {
                Audio.Play("match_collect");
                anim.Play("Collect");
                impactParticle?.Restart();
            }
        }
        bool done = IsCheckImageEnable();
        if (done) Audio.Play("task_check");
        SetText(minCount.ToString(CultureInfo.InvariantCulture));
        textCount.Visible = !done;
        imageComplete.Visible = done;
    }

    public void SetText(string txt) => textCount.Text = txt;

    /// <summary>Raises the goal. This is the only way in which the shown number can rise.</summary>
    public void AddCount(int count)
    {
        minCount = -1;
        mission.count += count;
        Refresh(0, false);
    }

    public bool IsCheckImageEnable() => CurrentShowCount <= 0 && !BoardManager.Instance.IsMissionCompleteLocked(mission);
}
