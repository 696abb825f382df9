using Velmorra.Data;

namespace Velmorra.Net;

/// <summary>Accounts beside the guest's. Until there are any: ready, and nobody logged in.</summary>
public interface IAccounts
{
    bool IsReady => true;
    bool IsLoggedIn => false;
    string UserId => "";
    void Start() { }
}

/// <summary>Who counts logins and play time.</summary>
public interface ILoginWitness
{
    /// <summary>Where reminders from the server reach this device.</summary>
    string PushId => "";
    void StartPlayTime() { }
    void LoginSuccess(ResponsePacket_Login reply) { }

    /// <summary>The game goes on without the server.</summary>
    void LocalLoginSuccess() { }
    void ABTestInfo(string testName, string group) { }
}

/// <summary>Rewards of a level that the lobby has still to pay out.</summary>
public interface IUnpaidRewards
{
    /// <summary>They belonged to the record that another one has replaced.</summary>
    void Drop() { }

    /// <summary>The report of an earlier win has only now been answered.</summary>
    void TakeLate(ResponsePacket_GameEnd reply) { }
}
