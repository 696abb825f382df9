using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Network;

namespace Module_3Match;

/// <summary>Sends notices of errors, and of the end of a run, to the chat service of the developers' team.</summary>
public sealed partial class AITesterMonitor
{
    const string Sender = "Velmorra AI Tester", ErrorText = "오류가 발생했습니다 ㅠㅠ", CompleteText = "테스트가 완료되었습니다 ^^";

    static readonly Dictionary<string, string?> headers = new() { ["Accept"] = "application/vnd.tosslab.jandi-v2+json" };

    /// <summary>Whether the settings hold an address for notices. It contains a secret token, so it is never logged.</summary>
    static bool isJandiConnect => GameSettings.Current.testerNotices != "";

    public sealed class JandiConnectInfo
    {
        public string description = "", title = "";
    }

    public sealed class JandiAppEvent
    {
        public string body = "", connectColor = "#FAC11B";
        public List<JandiConnectInfo> connectInfo = [];
    }

    static void SendMessageToJandi(string desc, string context, string stackTrace)
    {
        if (!isJandiConnect) return;
        var notice = new JandiAppEvent
        {
            body = Sender,
            connectInfo = [new() { title = "Desc", description = desc }, new() { title = "Context", description = context },
                new() { title = "StackTrace", description = stackTrace }],
        };
        WebRequest.Post(GameSettings.Current.testerNotices, Json.Write(notice), headers).Forget();
    }
}
