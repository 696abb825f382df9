/*
 * Fetches one page from a local server as text and as a picture, and checks that success, status
 * and content agree for each.
 */
using Velmorra.Network;
using Xunit;

namespace Velmorra.Tests.Net;

public sealed class WebRequestTests : GameTest
{
    /// <summary>The smallest picture file there is: a width, a height and black or white for each dot.</summary>
    const string Picture = "\0\0\b\u0001U";

    [Theory]
    [InlineData(200, Picture, true, true)]
    [InlineData(200, "no picture", true, false)]
    [InlineData(404, Picture, false, false)]
    public void AReplyIsWhatWasAskedForOrAFailure(int status, string body, bool isReply, bool isPicture)
    {
        using var server = new Answering(status, body);
        var page = Await(WebRequest.Get(server.Address));
        Assert.Equal((isReply, status, isReply ? body : ""), (page.Success, page.ResponseCode, page.Text));

        var picture = Await(WebRequest.GetTexture(server.Address));
        // A picture needs a good status and a readable body: "no picture" keeps its 200 but fails,
        // and leaves no texture to measure.
        Assert.Equal((isPicture, status, isPicture ? 8 : null), (picture.Success, picture.ResponseCode, picture.Texture?.Width));
    }
}
