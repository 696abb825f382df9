using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Framework;

namespace Velmorra.Lobby;

/// <summary>While the lobby shows what was won, built or found and hears nobody, a tap makes it go faster.</summary>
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
