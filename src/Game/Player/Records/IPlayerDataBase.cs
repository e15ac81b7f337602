namespace Vov;

/// <summary>A record of the player. Its constructor makes a fresh one.</summary>
public interface IPlayerDataBase
{
    /// <summary>Follows every load, before anybody uses the record.</summary>
    void InitData() { }

    /// <summary>Sets what only a new player's first day knows.</summary>
    void CreateData() { }
}
