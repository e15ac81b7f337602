namespace Server.State;

/// <summary>This version of the program must not touch the players' state.</summary>
public sealed class NewerDatabaseException()
    : IOException("A newer version of the game has written the players' database. It stays as it is: please update the game.");
