namespace Velmorra.Services;

/// <summary>A service that watches the program itself: its figures and its crashes.</summary>
public interface ICoreService
{
    /// <summary>Repairs what the service needs, as far as it can. Returns whether everything is there then.</summary>
    Task<bool> CheckAndFixDependencies();

    void CreateDefaultInstance();
}
