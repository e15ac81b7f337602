/// <summary>A manager that the soft restart has to end.</summary>
public interface IManager : IDisposable
{
    bool IsInitialized { get; }

    /// <summary>True on success.</summary>
    bool Initialize();
}
