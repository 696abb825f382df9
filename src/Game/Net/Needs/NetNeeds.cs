using Velmorra.Engine;

namespace Velmorra.Net;

/// <summary>What the network code needs from other parts of the game. Each part registers here when it starts.</summary>
public static class NetNeeds
{
    sealed class Nobody : IAccounts, ILoginWitness, IUnpaidRewards;

    static readonly Nobody nobody = new();

    static NetNeeds() => GameLoop.OnReset(Reset);

    public static IAccounts Accounts { get; set; } = nobody;
    public static ILoginWitness Witness { get; set; } = nobody;
    public static IUnpaidRewards Rewards { get; set; } = nobody;

    static void Reset()
    {
        Accounts = nobody;
        Witness = nobody;
        Rewards = nobody;
    }
}
