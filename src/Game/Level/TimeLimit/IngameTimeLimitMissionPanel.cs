/*
 * Adds up the goals of a timed level and shows them as one text and one bar. InitMission has to
 * run first, as it fixes the total against which RefreshMission then measures what is left of the
 * goals.
 */
using System.Globalization;
using System.Numerics;
using Module_3Match;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Level;

/// <summary>Shows all goals of a level against the clock as one number. All collected pieces fly there.</summary>
public sealed class IngameTimeLimitMissionPanel : IngameMissionPanel
{
    readonly ProgressBar fillImage = new(330, 52);
    /// <summary>
    /// Kept from the start of the level, because the goals' own counts shrink as pieces are
    /// collected.
    /// </summary>
    int totalCount;

    Label countText => fillImage.Counts;

    public Rect Build() => new(340, 110) { Name = "Goals", Children = { fillImage } };

    public override void ClearAll()
    {
        base.ClearAll();
        fillImage.Fill(0);
        countText.Text = "";
    }

    public override Vector3 GetMissionUIPosition(string str) => new(uiCamera.WorldToScreen(countText.World.Translation), 0);

    public override void InitMission(List<Mission> missions)
    {
        base.InitMission(missions);
        foreach (var cell in missionUIList.Values) cell.Object.Active = false;
        totalCount = missions.Sum(mission => mission.count);
        UpdateCountText(0, totalCount);
    }

    public override void RefreshMission(Mission mission, int effectCount)
    {
        if (!missionUIList.ContainsKey(mission)) return;
        // Goals of 10 and 20 make a total of 30; with 4 and -1 left, 30 - (4 + 0) gives 26.
        // Without the clamp, the surplus of one goal would count towards another.
        int done = totalCount - missionUIList.Keys.Sum(goal => Math.Max(0, goal.count));
        UpdateCountText(done, totalCount);
        UpdateFillAmount(done, totalCount);
    }

    public void UpdateCountText(int count, int max) => countText.Text = string.Create(CultureInfo.InvariantCulture, $"{count} / {max}");

    /// <summary>
    /// The cast avoids integer division, which would give 0 until the end. A total of zero gives an
    /// empty bar instead of dividing by zero.
    /// </summary>
    public void UpdateFillAmount(int count, int max) => fillImage.Fill(max == 0 ? 0 : (float)count / max);
}
