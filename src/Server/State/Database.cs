using Microsoft.Data.Sqlite;

namespace Server.State;

/// <summary>The file that holds the server's state. Values reach it as parameters only. One user at a time.</summary>
internal sealed class Database : IDisposable
{
    private const int Busy = 5;
    private const int Corrupt = 11;
    private const int NoDatabase = 26;

    private readonly SqliteConnection connection;
    private readonly Dictionary<string, SqliteCommand> commands = [];

    private Database(string path)
    {
        var settings = new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, DefaultTimeout = 2 };
        connection = new SqliteConnection(settings.ToString());
        try
        {
            connection.Open();
            // Two servers on one file would each overlook what the other does.
            Execute($"PRAGMA locking_mode = EXCLUSIVE");
            Execute($"PRAGMA journal_mode = WAL");
            // An answered call must outlast a power cut too.
            Execute($"PRAGMA synchronous = FULL");
            Execute($"PRAGMA foreign_keys = ON");
            Schema.Update(this);
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>Opens the file. One that cannot be read is moved aside and a new one begun.</summary>
    public static Database Open(string path, Action<string> report)
    {
        try { return new Database(path); }
        catch (SqliteException error) when (error.SqliteErrorCode == Busy)
        {
            throw new IOException("Another server is using the players' database.", error);
        }
        catch (Exception error) when (error is SqliteException { SqliteErrorCode: Corrupt or NoDatabase } or InvalidDataException)
        {
            var aside = $"{path}.{DateTime.UtcNow:yyyyMMdd-HHmmss}.unreadable";
            report($"The database cannot be read and now lies in {Path.GetFileName(aside)}: {error.Message}");
            File.Move(path, aside);
            foreach (var rest in new[] { "-wal", "-shm" })
                if (File.Exists(path + rest)) File.Move(path + rest, aside + rest);
            return new Database(path);
        }
    }

    /// <summary>Runs a statement and tells how many rows it changed.</summary>
    public int Execute(FormattableString sql) => Prepare(sql).ExecuteNonQuery();

    public List<T> List<T>(FormattableString sql, Func<SqliteDataReader, T> read)
    {
        using var reader = Prepare(sql).ExecuteReader();
        var rows = new List<T>();
        while (reader.Read()) rows.Add(read(reader));
        return rows;
    }

    public T? First<T>(FormattableString sql, Func<SqliteDataReader, T> read)
    {
        using var reader = Prepare(sql).ExecuteReader();
        return reader.Read() ? read(reader) : default;
    }

    /// <summary>The number that a statement yields, 0 for none.</summary>
    public long Number(FormattableString sql) => Prepare(sql).ExecuteScalar() is long number ? number : 0;

    public void Dispose()
    {
        foreach (var command in commands.Values) command.Dispose();
        connection.Dispose();
    }

    // The holes of an interpolated text become parameters; the statement is compiled once.
    private SqliteCommand Prepare(FormattableString sql)
    {
        if (!commands.TryGetValue(sql.Format, out var command))
        {
            var names = new object[sql.ArgumentCount];
            for (var i = 0; i < names.Length; i++) names[i] = $"@p{i}";
            command = new SqliteCommand(string.Format(sql.Format, names), connection);
            foreach (string name in names) command.Parameters.Add(new SqliteParameter(name, null));
            commands.Add(sql.Format, command);
        }
        for (var i = 0; i < sql.ArgumentCount; i++) command.Parameters[i].Value = sql.GetArgument(i) ?? DBNull.Value;
        return command;
    }
}
