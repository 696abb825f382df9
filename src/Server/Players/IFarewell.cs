using Velmorra.Server.Requests;

namespace Velmorra.Server.Players;

/// <summary>A service that acts before a player's account is deleted. For example, it removes the player from their team.</summary>
interface IFarewell
{
    void SayGoodbye(Call call);
}
