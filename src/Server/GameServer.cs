using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;
using Velmorra.Server.Requests;
using Velmorra.Server.Storage;

namespace Velmorra.Server;

/// <summary>The game's server: beside one game in its process, or alone for many.</summary>
public sealed class GameServer : IAsyncDisposable
{
    public const string FileName = "server.db";

    readonly WebApplication web;
    readonly Database database;

    readonly IReadOnlyList<Service> services;

    GameServer(WebApplication web, Database database, IReadOnlyList<Service> services) => (this.web, this.database, this.services) = (web, database, services);

    /// <summary>One of its services, for whoever looks after the server.</summary>
    public T Get<T>() where T : Service => services.OfType<T>().Single();

    /// <summary>Ends in "/".</summary>
    public Uri Address { get; private set; } = null!;

    /// <summary>Done once it listens. Throws an <see cref="IOException"/> where the port or the file is taken.</summary>
    public static async Task<GameServer> Start(ServerOptions options)
    {
        var services = Services.All(options);
        var database = Database.Open(Path.Combine(options.Folder, FileName), services);
        try
        {
            foreach (var service in services) database.Transact(() => service.Begin(new(database, options.Clock)));
            var desk = new RequestDesk(options, database, services);
            var web = Build(options);
            web.Run(desk.Answer);
            var server = new GameServer(web, database, services);
            await web.StartAsync();
            server.Address = new(web.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.First() + "/");
            return server;
        }
        catch
        {
            database.Dispose();
            throw;
        }
    }

    public async ValueTask DisposeAsync()
    {
        await web.DisposeAsync();
        database.Dispose();
    }

    static WebApplication Build(ServerOptions options)
    {
        var builder = WebApplication.CreateSlimBuilder(new WebApplicationOptions { ContentRootPath = AppContext.BaseDirectory });
        builder.Logging.ClearProviders();
        builder.Services.AddSingleton<IHostLifetime, NoLifetime>();
        builder.WebHost.ConfigureKestrel(kestrel => kestrel.Listen(IPAddress.Parse(options.Address), options.Port));
        return builder.Build();
    }

    /// <summary>The program around it decides when it ends, and hears of Ctrl+C itself.</summary>
    sealed class NoLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancel) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancel) => Task.CompletedTask;
    }
}
