using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Net;

/// <summary>
/// Keeps the reports of levels, on the disk too, until the server has answered them. Those that got no answer are sent again later.
/// </summary>
public static class PacketContainer
{
    public sealed class UnsendedPacket
    {
        public List<Data> arr = [];

        public sealed class Data
        {
            public bool isDev;
            public string? endPoint;

            /// <summary>The packet as JSON, not encrypted.</summary>
            public string? json;
            public bool encryptData;
            public bool isPassword;
            public bool isSended;

            /// <summary>Whether the packet has been sent and its answer may still come.</summary>
            [JsonIgnore] public bool IsUnderWay;

            int? player;

            /// <summary>The player whose level the packet reports; 0 if it doesn't say.</summary>
            [JsonIgnore] public int Player => player ??= ReadPlayer();

            int ReadPlayer()
            {
                try { return JsonNode.Parse(json ?? "") is JsonObject content && content["uid"] is JsonValue uid && uid.TryGetValue(out int named) ? named : 0; }
                catch (JsonException) { return 0; }
            }
        }
    }

    public static readonly HashSet<string> WhiteListEndPointURL = ["game/gameStart", "game/gameEnd", "league/gameStart", "league/gameEnd"];

    static readonly Lock disk = new();
    static UnsendedPacket? loaded;
    static string? waiting;
    static bool isInitialized, isReplaying;

    /// <summary>Whether the file exists but can't be opened. Then it isn't overwritten, so that the next run may still read it.</summary>
    static bool isClosed;

    static PacketContainer() => GameLoop.OnReset(Reset);

    public static string FilePath => Path.Combine(AppFolders.Writable, "PacketContainer.json");

    /// <summary>The reports without an answer: first those of earlier runs, then those of this one.</summary>
    public static UnsendedPacket data => loaded ??= Load();

    internal static bool IsStaging => PlayerDataManager.buildInfo?.is_staging == 1;

    public static bool HasWaiting => data.arr.Exists(IsWaiting);

    /// <summary>Reports of another player wait until that player logs in again: the server would ignore them.</summary>
    static bool IsWaiting(UnsendedPacket.Data packet) => !packet.IsUnderWay && IsOwn(packet);

    /// <summary>Whether the player who is logged in has sent the packet.</summary>
    internal static bool IsOwn(UnsendedPacket.Data packet) => packet.Player == 0 || packet.Player == PlayerDataManager.UserID;

    /// <summary>
    /// Stores a report before it is sent, since the program may end before the answer comes. Null for packets that needn't be kept.
    /// </summary>
    public static UnsendedPacket.Data? Keep(string endPointUrl, string json, bool encryptData)
    {
        if (IsStaging || !WhiteListEndPointURL.Contains(endPointUrl)) return null;
        var packet = new UnsendedPacket.Data { endPoint = endPointUrl, json = json, encryptData = encryptData, IsUnderWay = true };
        data.arr.Add(packet);
        SaveInBackground();
        return packet;
    }

    public static void Settle(UnsendedPacket.Data? packet)
    {
        if (packet != null && data.arr.Remove(packet)) SaveInBackground();
    }

    public static void SaveUnSendedPacket()
    {
        if (loaded == null) return;
        waiting = Json.Write(loaded);
        WriteWaiting();
    }

    /// <summary>Deletes the stored reports of a player who has been deleted. Those of other players still wait for their login.</summary>
    public static void Erase(int player)
    {
        lock (disk)
        {
            waiting = null;
            data.arr.RemoveAll(packet => packet.Player == 0 || packet.Player == player);
            if (data.arr.Count == 0) File.Delete(FilePath);
            else SafeFile.WriteText(FilePath, Json.Write(data));
        }
    }

    /// <summary>Sends the reports that earlier runs have left, after the first login of this run. Later calls do nothing.</summary>
    public static void Initialize()
    {
        if (isInitialized) return;
        isInitialized = true;
        SessionManager.Instance.AddPauseEvent(SaveUnSendedPacket);
        SessionManager.Instance.AddQuitEvent(SaveUnSendedPacket);
        RequestUnSendedPacket();
    }

    public static void RequestUnSendedPacket()
    {
        if (!IsStaging && !isReplaying) Replay().Forget();
    }

    static async Task Replay()
    {
        isReplaying = true;
        foreach (var packet in data.arr.FindAll(IsWaiting))
        {
            // Another player may have logged in since.
            if (!IsWaiting(packet)) continue;
            if (!packet.isDev && !packet.isSended && Renew(packet)) packet.isSended = await Send(packet);
            else packet.isSended = true;
            if (!packet.isSended) continue;
            data.arr.Remove(packet);
            SaveInBackground();
        }
        isReplaying = false;
    }

    /// <summary>
    /// Sets a stored packet's timestamp to the present time. False if the packet can't be read, and therefore can't be sent.
    /// </summary>
    static bool Renew(UnsendedPacket.Data packet)
    {
        try
        {
            if (packet.endPoint == null || JsonNode.Parse(packet.json ?? "") is not JsonObject content) return false;
            if (content.ContainsKey("timestamp")) content["timestamp"] = PlayerNeeds.Clock.GetUtcNow().ToUnixTimeSeconds();
            packet.json = content.ToJsonString(Json.Options);
            return true;
        }
        catch (JsonException)
        {
            return false;
        }
    }

    /// <summary>
    /// Sends a stored packet. True if the server has accepted it: a refused packet stays stored, and is sent again later. Only the reply to
    /// a won level matters, since it may tell how the player stands in the talent show. If another player has logged in meanwhile, the
    /// packet stays too, and its own player gets the reply to the next one.
    /// </summary>
    static Task<bool> Send(UnsendedPacket.Data packet)
    {
        var answer = new TaskCompletionSource<bool>();
        NetworkManager.RequestJsonString<ResponsePacket_GameEnd>(packet.endPoint!, packet.json!, reply =>
        {
            bool isHeard = IsOwn(packet);
            answer.TrySetResult(isHeard);
            if (isHeard) NetNeeds.Rewards.TakeLate(reply);
        }, () => answer.TrySetResult(false), packet.encryptData);
        return answer.Task;
    }

    static void SaveInBackground()
    {
        waiting = Json.Write(data);
        Task.Run(WriteWaiting);
    }

    static void WriteWaiting()
    {
        lock (disk)
        {
            // An answer may come after the player has been deleted.
            if (Interlocked.Exchange(ref waiting, null) is not { } text || PlayerDataManager.isAccounrDelete || isClosed) return;
            try { SafeFile.WriteText(FilePath, text); }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Exception(error, "waiting reports"); }
        }
    }

    static UnsendedPacket Load()
    {
        if (!File.Exists(FilePath)) return new();
        try
        {
            return DamagedJson.ReadTorn<UnsendedPacket>(SafeFile.ReadText(FilePath), out _, out _) ?? new();
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{FilePath}: {error.Message}");
            isClosed = error is not JsonException;
            return new();
        }
    }

    static void Reset()
    {
        lock (disk) waiting = null;
        loaded = null;
        isInitialized = isReplaying = isClosed = false;
    }
}
