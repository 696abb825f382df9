using Velmorra.Data;
using Velmorra.Net;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Levels;

/// <summary>A service that adds something to the server's reply when a level begins or ends.</summary>
interface ILevelGuest
{
    void LevelBegins(ResponsePacket_GameStart reply, Call call);

    /// <param name="isFirstWin">
    /// Whether the attempt is reported as won for the first time. It may have been reported as lost before, and any report may be repeated.
    /// </param>
    void LevelEnds(RequestPacket_GameEnd packet, bool isFirstWin, ResponsePacket_GameEnd reply, Call call);
}
