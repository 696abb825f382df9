using Velmorra.Data;
using Velmorra.Net;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Levels;

/// <summary>Has something to add when a level begins or ends.</summary>
interface ILevelGuest
{
    void LevelBegins(ResponsePacket_GameStart reply, Call call);

    /// <param name="isFirstWin">A report may come again, and an attempt may be lost before it is won: only one of them counts.</param>
    void LevelEnds(RequestPacket_GameEnd packet, bool isFirstWin, ResponsePacket_GameEnd reply, Call call);
}
