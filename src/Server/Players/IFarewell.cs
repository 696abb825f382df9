using Velmorra.Server.Requests;

namespace Velmorra.Server.Players;

/// <summary>Has something to settle with others before a player's account is deleted.</summary>
interface IFarewell
{
    void SayGoodbye(Call call);
}
