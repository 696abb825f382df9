namespace Velmorra.Services;

/// <summary>A service that collects statistics and crash reports about the program itself.</summary>
public interface ICoreService
{
    /// <summary>Repairs what the service needs, if possible. True if everything is available afterwards.</summary>
    Task<bool> CheckAndFixDependencies();

    void CreateDefaultInstance();
}
