/*
 * Lowers a goal's count when one of its blocks is collected, wins the level once all goals are
 * met, and tracks the icons in flight. InitializeGame registers OnCollect with CollectAssistant
 * for each goal's collect key. StartCollectAnimation and EndCollectAnimation bracket a flight, and
 * IsGameStoppable reads the same counts, so GameStopChecker waits while an icon flies.
 */
using System.Numerics;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>
/// How collected blocks count for the goals. They count at once, but the number on the screen falls only when the icon has landed.
/// </summary>
public partial class InGameManager
{
    /// <summary>How many icons are flying to their goal, by collect key.</summary>
    public readonly Dictionary<string, int> collectAnimationList = [];

    public void Collect(string key, CollectInfo collectInfo, CrushInfo? crushInfo = null) =>
        CollectAssistant?.Collect(key, collectInfo, crushInfo);

    public void OnCollect(CollectInfo collectInfo)
    {
        if (state == GameState.Stop || collectInfo.logic is not { } block) return;
        var key = block.CollectKey;
        // Surplus blocks of a goal already at 0 are ignored, so the decrement below can't make the
        // count negative.
        if (GetMissionByCollectKey(key) is not { count: > 0 } mission) return;
        if (MissionPanel != null && GetMissionInfoUI(key) == null) return;
        mission.count--;
        if (IsAchieve() && state != GameState.Success) SetState(GameState.Success);

        if (!block.IsCollectAnimationPlayable || CollectAssistant == null || CameraAssistant == null)
        {
            // With no flight to wait for, the number is refreshed at once.
            RefreshMissionUI(key);
            return;
        }
        var screen = GetMissionUIPosition(key);
        var target = new Vector3(CameraAssistant.MainCam.ScreenToWorld(new(screen.X, screen.Y)), 0) + collectInfo.EndPivot;
        StartCollectAnimation(key);
        CollectAssistant.PlayCollectAnimation(collectInfo.startPos, target, collectInfo.blockKey.GetNewBlock()!, collectInfo.delay,
            () => EndCollectAnimation(key), collectInfo.type);
    }

    public int GetCollectAnimationCount(string key) => collectAnimationList.GetValueOrDefault(key);

    public void StartCollectAnimation(string key) => collectAnimationList[key] = GetCollectAnimationCount(key) + 1;

    public void EndCollectAnimation(string key)
    {
        // InitializeGame clears the counts, so a late icon can find its key gone; the decrement
        // would then throw.
        if (!collectAnimationList.ContainsKey(key)) return;
        collectAnimationList[key]--;
        Haptics.Play(Haptic.Light);
        RefreshMissionUI(key);
    }
}
