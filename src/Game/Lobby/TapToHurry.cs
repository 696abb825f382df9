using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Framework;

namespace Velmorra.Lobby;

/// <summary>Lets a tap speed up what the lobby shows, such as rewards and builds, while it takes no other touches.</summary>
sealed class TapToHurry(Func<bool> isShow) : Component, IUpdate
{
    static float Fast => 1 / PlayerDataManager.GetCheateSpeed();

    bool isHurried;

    bool IsShow => isShow() && !UIManagerLobby.Instance.HasInput && !SceneControlManager.Instance.IsChanging;

    public void Update()
    {
        if (!IsShow) End();
        else if (Pointer.WentDown() && Time.Scale < Fast)
        {
            Time.Scale = Fast;
            isHurried = true;
        }
    }

    protected override void OnDestroy() => End();

    void End()
    {
        if (isHurried) Time.Scale = 1;
        isHurried = false;
    }
}
