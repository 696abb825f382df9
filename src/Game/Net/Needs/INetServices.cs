using Velmorra.Data;

namespace Velmorra.Net;

/// <summary>The player's account at a social network. A game without one keeps the defaults: ready at once, and nobody logged in.</summary>
public interface IAccounts
{
    bool IsReady => true;
    bool IsLoggedIn => false;
    string UserId => "";
    void Start() { }
}

/// <summary>Counts logins and play time, for the reports.</summary>
public interface ILoginWitness
{
    /// <summary>The id under which the server's push notifications reach this device; empty if there is none.</summary>
    string PushId => "";
    void StartPlayTime() { }
    void LoginSuccess(ResponsePacket_Login reply) { }

    /// <summary>The game has started without the server.</summary>
    void LocalLoginSuccess() { }
    void ABTestInfo(string testName, string group) { }
}

/// <summary>Rewards of a level that the lobby has still to pay out.</summary>
public interface IUnpaidRewards
{
    /// <summary>Forgets the rewards: the player's record that they belong to has been replaced by another.</summary>
    void Drop() { }

    /// <summary>
    /// Handles the server's late reply to the report of an earlier win. That win may have brought the player into the talent show.
    /// </summary>
    void TakeLate(ResponsePacket_GameEnd reply) { }
}
