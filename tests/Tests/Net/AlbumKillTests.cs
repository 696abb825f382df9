using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Events;
using Velmorra.Tests.Data.User;
using Xunit;

namespace Velmorra.Tests.Net;

/// <summary>Photos are found piece by piece, with a server that is hard to reach, in a program that dies at any moment.</summary>
public sealed class AlbumKillTests : ServerTest
{
    const int Starts = 14, Tickets = 80;

    [Fact]
    public void NoTicketPieceOrBoxIsLostOrPaidTwice()
    {
        using var line = new BadLine(StartServer());
        var time = new TestClock { Utc = DateTime.UtcNow };
        Preferences.SetString("UserData", Json.Write(new UserData { gid = 5, coin = 1, user_item_list = [new((int)ItemType.photo_album_ticket, Tickets)] }));
        Preferences.Flush();
        string expected = "";
        for (int start = 0; start < Starts; start++)
        {
            line.IsBad = false;
            PlayerNeeds.Clock = time;
            StartGame(line.Address, static () => IsLoggedIn && PlayerDataManager.AlbumList != null);
            if (start > 0) Assert.Equal(expected, What());
            // All pieces are sent to the server before the last start, which must find them there.
            if (start == Starts - 2) PlayUntil(static () => Dues.Of<FoundPieces>().Count == 0);
            line.IsBad = start < Starts - 2;
            if (line.IsBad)
                for (int draws = Random.Shared.Next(8); draws > 0; draws--)
                {
                    Play(static () => AlbumDraw.Take());
                    Frames(Random.Shared.Next(3));
                }
            expected = What();
            Frames(1);
            for (int wait = Random.Shared.Next(30); wait > 0; wait--)
            {
                Frames(1);
                Thread.Sleep(2);
            }
            EndGame();
        }
        Assert.NotEqual("", expected);
    }

    /// <summary>Describes all that a draw can change.</summary>
    static string What()
    {
        var photos = SpecDataManager.Instance.GetAllCollectAlbum()
            .Select(row => string.Join(',', PlayerDataManager.GetPhoto(row)?.Pieces.Order() ?? Enumerable.Empty<int>()));
        return $"{PlayerDataManager.GetItemCount(ItemType.photo_album_ticket)} tickets, {PlayerDataManager.Coin} coins, lives until {PlayerDataManager.GetItemCount(ItemType.LifeUnlimitedSec)}: {string.Join(" | ", photos)}";
    }
}
