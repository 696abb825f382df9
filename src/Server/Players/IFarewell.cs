using Velmorra.Server.Requests;

namespace Velmorra.Server.Players;

/// <summary>A service that has something to do before a player's account is deleted, as to take the player out of a team.</summary>
interface IFarewell
{
    void SayGoodbye(Call call);
}
