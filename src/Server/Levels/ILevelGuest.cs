using Velmorra.Data;
using Velmorra.Net;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Levels;

/// <summary>A service that adds something to the server's reply when a level begins or ends.</summary>
interface ILevelGuest
{
    void LevelBegins(ResponsePacket_GameStart reply, Call call);

    /// <param name="isFirstWin">
    /// Whether this is the first time that the attempt is reported as won. It may be reported as lost before,
    /// and any report may come again.
    /// </param>
    void LevelEnds(RequestPacket_GameEnd packet, bool isFirstWin, ResponsePacket_GameEnd reply, Call call);
}
