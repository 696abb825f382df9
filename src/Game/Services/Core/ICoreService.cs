namespace Velmorra.Services;

/// <summary>A service that collects statistics and crash reports about the program itself.</summary>
public interface ICoreService
{
    /// <summary>Repairs what the service needs, as far as it can. Returns whether everything is there then.</summary>
    Task<bool> CheckAndFixDependencies();

    void CreateDefaultInstance();
}
