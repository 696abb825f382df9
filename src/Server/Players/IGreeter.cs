using Velmorra.Data;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Players;

/// <summary>A service that adds something to the reply when a player logs in.</summary>
interface IGreeter
{
    void Greet(ResponsePacket_Login reply, Call call);
}
