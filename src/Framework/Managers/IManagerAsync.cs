/// <summary>A manager whose start takes time.</summary>
public interface IManagerAsync : IManager
{
    bool IManager.Initialize() => false;

    Task InitializeAsync();
}
