using Velmorra.Data;
using Velmorra.Engine;

namespace Velmorra.Lobby;

/// <summary>
/// Shows some objects only while the player is in the league. Checks this whenever it is enabled. Call <see cref="SetActive"/> after any
/// other change.
/// </summary>
public sealed class ObjectByLeague(params IReadOnlyList<SceneObject> objects) : Component
{
    protected override void OnEnable() => SetActive(PlayerDataManager.IsLeagueEnter());

    public void SetActive(bool isActive)
    {
        foreach (var thing in objects) thing.Active = isActive;
    }
}
