using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.HttpOverrides;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;
using Velmorra.Server.Chat;
using Velmorra.Server.Requests;
using Velmorra.Server.Storage;

namespace Velmorra.Server;

/// <summary>The game's server. It runs either inside the game's own process, or alone for many players.</summary>
public sealed class GameServer : IAsyncDisposable
{
    public const string FileName = "server.db";

    /// <summary>
    /// How long a chat connection can be silent before the server tests it, and how long the server then waits for an answer.
    /// </summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(15);

    /// <summary>
    /// Lets a web server on this machine accept https requests and pass them on. Only such a web server is trusted when it reports where a
    /// request comes from.
    /// </summary>
    static readonly ForwardedHeadersOptions fromProxy = new()
    {
        ForwardedHeaders = ForwardedHeaders.XForwardedFor | ForwardedHeaders.XForwardedProto | ForwardedHeaders.XForwardedHost,
    };

    readonly WebApplication web;
    readonly LongRequests desk;
    readonly ChatDesk chat;
    readonly Database database;

    readonly IReadOnlyList<Service> services;

    GameServer(WebApplication web, LongRequests desk, ChatDesk chat, Database database, IReadOnlyList<Service> services) =>
        (this.web, this.desk, this.chat, this.database, this.services) = (web, desk, chat, database, services);

    public T Get<T>() where T : Service => services.OfType<T>().Single();

    /// <summary>The address of the server, which ends in "/".</summary>
    public Uri Address { get; private set; } = null!;

    /// <summary>
    /// Starts a server. Completes when the server accepts requests. Throws an <see cref="IOException"/> if another program uses the port or
    /// the file.
    /// </summary>
    public static async Task<GameServer> Start(ServerOptions options)
    {
        var services = Services.All(options);
        var database = Database.Open(Path.Combine(options.Folder, FileName), services, options.Report);
        var rooms = new ChatRooms();
        var chat = new ChatDesk(options, database, rooms, services.OfType<ChatService>().Single());
        try
        {
            database.Begin = () =>
            {
                foreach (var service in services) service.Begin(new(database, options.Clock, rooms));
            };
            await database.Transact(database.Begin);
            var desk = new LongRequests(new(options, database, rooms, services));
            var web = Build(options);
            if (options.IsOwn) web.Use(WebPages.KeepOut);
            else web.UseForwardedHeaders(fromProxy);
            web.UseWebSockets(new() { KeepAliveInterval = patience, KeepAliveTimeout = patience });
            web.Run(http => http.WebSockets.IsWebSocketRequest && http.Request.Path == $"/{ChatDesk.Path}" ? chat.Answer(http) : desk.Answer(http));
            var server = new GameServer(web, desk, chat, database, services);
            await web.StartAsync();
            server.Address = new(web.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.First() + "/");
            return server;
        }
        catch
        {
            await chat.DisposeAsync();
            database.Dispose();
            throw;
        }
    }

    public async ValueTask DisposeAsync()
    {
        await chat.DisposeAsync();
        await web.DisposeAsync();
        desk.Dispose();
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

    /// <summary>Prevents the web server from ending by itself at Ctrl+C. The program around it decides when to end.</summary>
    sealed class NoLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancel) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancel) => Task.CompletedTask;
    }
}
