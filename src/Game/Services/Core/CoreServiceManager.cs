using Velmorra.Engine;

namespace Velmorra.Services;

/// <summary>
/// Starts the service that collects statistics and crash reports about the program. There is none yet, and the game never waits for it.
/// </summary>
public static class CoreServiceManager
{
    sealed class NoService : ICoreService
    {
        public Task<bool> CheckAndFixDependencies() => Task.FromResult(false);
        public void CreateDefaultInstance() { }
    }

    static readonly NoService nobody = new();

    static CoreServiceManager() => GameLoop.OnReset(static () => (isReady, Service) = (false, nobody));

    public static ICoreService Service { get; set; } = nobody;
    public static bool isReady { get; private set; }

    public static void InitCoreService() => Start(Service).Forget();

    static async Task Start(ICoreService service)
    {
        if (!await service.CheckAndFixDependencies()) return;
        isReady = true;
        service.CreateDefaultInstance();
    }
}
