namespace Velmorra.Services;

/// <summary>A service that watches the program itself: its figures and its crashes.</summary>
public interface ICoreService
{
    /// <summary>Whether all that it needs is there, once it has mended what it can.</summary>
    Task<bool> CheckAndFixDependencies();

    void CreateDefaultInstance();
}
