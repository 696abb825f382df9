using System.Net;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Net;

namespace Velmorra.UI;

/// <summary>
/// The button that begins a mail to the support team. The mail already contains what they need to know about the player and the device.
/// </summary>
public sealed class ButtonCS : Component
{
    protected override void OnWake() => ((Button)Object).Clicked += static () => GoToCustomerService().Forget();

    /// <summary>Opens the mail program. If there is none, the player is told the address.</summary>
    public static async Task GoToCustomerService()
    {
        if (await Browser.Open(Mail())) return;
        var notice = (PopupNotice)PopupManager.Instance.Open(E_Popup.PopupNotice);
        notice.SetNoticeDesc(Texts.Get("CS_Title"), Texts.Get("CS_NoMail").Replace("{mail}", OptionDataManager.CSMail, StringComparison.Ordinal));
    }

    static string Mail()
    {
        const string line = "******************";
        string body = "\n\n\n\n" + string.Join(" \n",
            line,
            $"Device Model : {DeviceInfo.Model}",
            $"Device OS : {DeviceInfo.System}",
            $"Device ID : {DeviceIdHolderWrapper.Hash}",
            $"Push ID : {PlayerDataManager.PushID}",
            $"User ID : {PlayerDataManager.UserID}",
            line);
        return $"mailto:{OptionDataManager.CSMail}?subject={EscapeURL(Texts.Get("CS_Title"))}&body={EscapeURL(body)}";
    }

    static string EscapeURL(string text) => WebUtility.UrlEncode(text).Replace("+", "%20", StringComparison.Ordinal);
}
