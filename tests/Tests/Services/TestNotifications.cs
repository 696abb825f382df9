using Velmorra.Engine;

namespace Velmorra.Tests.Services;

/// <summary>Stands in for a desktop that shows notifications.</summary>
sealed class TestNotifications : INotificationService
{
    public bool IsAvailable => true;
    public uint Shown { get; private set; }
    public List<uint> Removed { get; } = [];

    public uint Show(Reminder reminder) => ++Shown;
    public void Remove(uint shown) => Removed.Add(shown);
}
