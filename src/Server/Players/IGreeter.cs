using Velmorra.Data;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Players;

/// <summary>Has something to say to a player who logs in.</summary>
interface IGreeter
{
    void Greet(ResponsePacket_Login reply, Call call);
}
