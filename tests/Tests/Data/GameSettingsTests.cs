/*
 * Writes settings files with values that can't be read and checks that those fall back to their
 * defaults while a readable supportMail beside them still counts.
 */
using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Tests.Storage;
using Xunit;

namespace Velmorra.Tests.Data;

public sealed class GameSettingsTests : IDisposable
{
    readonly TemporaryFolders folders = new();

    public void Dispose()
    {
        // The settings are static, so without the reset a later test could still see the ones
        // written here.
        GameSettings.Reset();
        folders.Dispose();
    }

    [Theory]
    [InlineData("""{"gameServer":null,"supportMail":"help@game.example"}""", "help@game.example")]
    [InlineData("""{"dataKey":"short","packetPassword":["a"],"supportMail":"help@game.example"}""", "help@game.example")]
    [InlineData("""{"supportMail":""", "support@velmorra.example")]
    public void WhatCantBeReadKeepsItsUsualValue(string text, string mail)
    {
        SafeFile.WriteText(Path.Combine(AppFolders.Assets, "settings.json"), text);
        // Makes Current read the file that was just written.
        GameSettings.Reset();

        var (settings, usual) = (GameSettings.Current, new GameSettings());

        Assert.Equal(("", mail), (settings.gameServer, settings.supportMail));
        Assert.Equal((usual.dataKey, usual.packetPassword), (settings.dataKey, settings.packetPassword));
    }
}
