using Velmorra.Engine;

namespace Velmorra.Net;

/// <summary>The parts of the game that the network code calls without knowing them. Each registers itself here when it starts.</summary>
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
