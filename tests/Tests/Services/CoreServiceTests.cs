/*
 * Starts the game with a core service that is or isn't available, and checks that its default
 * instance is created once or not at all.
 */
using Velmorra.Engine;
using Velmorra.Services;
using Velmorra.Tests.Net;
using Xunit;

namespace Velmorra.Tests.Services;

public class CoreServiceTests : ServerTest
{
    sealed class TestService(bool isAvailable) : ICoreService
    {
        public int Instances { get; private set; }

        /// <summary>
        /// Answers only after a tenth of a second, so the game has to wait for the result before it
        /// decides about the instance.
        /// </summary>
        public async Task<bool> CheckAndFixDependencies()
        {
            await Async.Seconds(0.1f);
            return isAvailable;
        }

        public void CreateDefaultInstance() => Instances++;
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void TheGameStartsItWhereItIsAvailable(bool isAvailable, int instances)
    {
        var service = new TestService(isAvailable);
        CoreServiceManager.Service = service;
        StartGame(server: null, static () => AdNetworkManager.Instance.IsRewardedVideoReady());
        Assert.Equal((isAvailable, instances), (CoreServiceManager.isReady, service.Instances));
    }
}
