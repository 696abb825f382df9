using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Services;

namespace Velmorra.UI;

/// <summary>The player's picture and name, from the social account if they are logged in to it, otherwise from the game.</summary>
public sealed class MyPhotoFrame : Component
{
    const int Side = 90;

    readonly RawImage picture = new(null, Side, Side);

    /// <summary>Shows the player's name. Hidden as long as they have none.</summary>
    public required Label Name { get; init; }

    public static Rect Build(Label name)
    {
        var frame = new MyPhotoFrame { Name = name };
        return new Rect(112, 112)
        {
            Components = { frame },
            Children = { new Image("Photo_Empty", Side, Side), frame.picture, new Image("Photo_Frame") },
        };
    }

    public void Refresh()
    {
        var account = FacebookManager.Instance;
        ShowPicture().Forget();
        string known = !FacebookManager.IsLoggedIn ? "" : account.userShortName != "" ? account.userShortName : account.userFullName;
        Name.Text = known != "" ? known : PlayerDataManager.NickName;
        Name.Active = known != "" || !PlayerDataManager.IsUserNeverChangedNickname();
    }

    /// <summary>
    /// Shows the picture of the social account. Without one, the empty picture below stays visible. Starts again if the player logs in or
    /// out while the picture is loading.
    /// </summary>
    async Task ShowPicture()
    {
        picture.Texture = null;
        string id = AccountId;
        if (id == "") return;
        await FacebookManager.Instance.SetProfileImage(id, Side, Side, picture);
        if (id != AccountId) await ShowPicture();
    }

    static string AccountId => FacebookManager.IsLoggedIn ? FacebookManager.Instance.userFBID : "";

    protected override void OnWake() => PlayerDataManager.AddEvent(PlayerDataManager.EventType.FacebookLoginChanged, Refresh);
    protected override void OnEnable() => Refresh();
    protected override void OnDestroy() => PlayerDataManager.RemoveEvent(PlayerDataManager.EventType.FacebookLoginChanged, Refresh);
}
