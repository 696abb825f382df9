/*
 * Runs the server's side of the team chat. A connecting game is identified by its signed token,
 * gets a ChatLine that is registered in the shared ChatRooms, and stays in Answer until the line
 * ends. Each frame then goes through the pace limit and a database transaction to ChatService.
 * Independently of the games, a timer loop starts with the constructor and lets ChatService catch
 * up in teams that are due, until DisposeAsync stops it.
 */
using System.Net.WebSockets;
using System.Text.Json;
using Microsoft.AspNetCore.Http;
using Velmorra.Engine.Storage;
using Velmorra.Server.Access;
using Velmorra.Server.Requests;
using Velmorra.Server.Storage;
using Velmorra.Server.Teams;

namespace Velmorra.Server.Chat;

/// <summary>Accepts the games' connections to the chat. Each frame is answered within one transaction.</summary>
sealed class ChatDesk : IAsyncDisposable
{
    public const string Path = "chat";

    /// <summary>The time between two checks whether bots have something to do in the teams whose chat is open.</summary>
    static readonly TimeSpan pause = TimeSpan.FromSeconds(3);

    readonly ServerOptions options;
    readonly Database database;
    readonly ChatRooms rooms;
    readonly ChatService chat;
    readonly ChatPace pace;
    readonly PeriodicTimer timer = new(pause);
    readonly Task watching;

    public ChatDesk(ServerOptions options, Database database, ChatRooms rooms, ChatService chat)
    {
        (this.options, this.database, this.rooms, this.chat, pace) = (options, database, rooms, chat, new(options.ChatPause));
        // Comes last because Watch uses the fields set above.
        watching = Watch();
    }

    public async Task Answer(HttpContext http)
    {
        var stranger = new Call(database, options.Clock, rooms);
        var (player, team) = await database.Transact(() =>
        {
            int player = SignedName.Read(stranger, Envelope.Token(http.Request));
            return (player, TeamPlayer.TeamOf(stranger, player));
        });
        if (player == 0)
        {
            http.Response.StatusCode = StatusCodes.Status401Unauthorized;
            return;
        }
        using var socket = await http.WebSockets.AcceptWebSocketAsync();
        var line = new ChatLine(socket, player, team);
        // Close only ends the line's queue and starts its time limit. Run does the closing itself,
        // so even a line refused here has to reach it. For a player of team 7, only the channel
        // header "7" keeps the line open.
        rooms.Open(line);
        // After this close status, the game doesn't reconnect.
        if (team == 0 || http.Request.Headers["channel"] != $"{team}") line.Close(WebSocketCloseStatus.NormalClosure);
        try
        {
            await line.Run(frame => Answer(line, frame, stranger with { Player = player }));
        }
        finally
        {
            rooms.Drop(line);
        }
    }

    public async ValueTask DisposeAsync()
    {
        await rooms.Close();
        // Makes the pending wait in Watch return false, which ends its loop. Without this, the
        // next await would never finish.
        timer.Dispose();
        await watching;
    }

    async Task Answer(ChatLine line, ReadOnlyMemory<byte> frame, Call call)
    {
        // Stands outside the try, so a cancellation thrown by the wait ends Run quietly instead of
        // being reported as an error. The frame stays intact meanwhile, because Run reuses its
        // buffer only after this answer.
        await pace.Wait(line.Player, line.End);
        try
        {
            var request = Json.Read<ChatRequest>(frame.Span) ?? throw Refuse.Unreadable;
            await database.Transact(() => chat.Answer(call, line, request));
        }
        catch (JsonException)
        {
            line.Send(ChatFrames.Error(Refuse.Unreadable));
        }
        catch (Refusal refusal)
        {
            line.Send(ChatFrames.Error(refusal));
        }
        catch (Exception error)
        {
            options.Report($"chat: {error}");
            line.Close(WebSocketCloseStatus.InternalServerError);
        }
    }

    async Task Watch()
    {
        var call = new Call(database, options.Clock, rooms);
        while (await timer.WaitForNextTickAsync())
        {
            try
            {
                // ToList runs the checks inside the transaction, not later during the loop. Each
                // team then gets its own transaction, but an error skips the remaining teams until
                // the next tick.
                foreach (int team in await database.Transact(() => rooms.Teams.Where(team => Plan.IsDue(call, team)).ToList()))
                    await database.Transact(() => chat.CatchUp(call, team));
            }
            catch (Exception error)
            {
                options.Report($"chat: {error}");
            }
        }
    }
}
