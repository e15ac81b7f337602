using Microsoft.Data.Sqlite;
using static SQLitePCL.raw;

namespace Server.State;

/// <summary>The file that holds the server's state. Values reach it as parameters only. One user at a time.</summary>
sealed class Database : IDisposable
{
    const string Copy = ".copy";

    /// <summary>Seconds. The server of a game that was closed a moment ago may still have the file: such a game lives on for five at most.</summary>
    const int Patience = 10;

    readonly SqliteConnection connection;
    readonly Dictionary<string, SqliteCommand> commands = [];

    Database(string path)
    {
        var isNew = !File.Exists(path);
        connection = new SqliteConnection(Settings(path, SqliteOpenMode.ReadWriteCreate));
        try
        {
            connection.Open();
            // Two servers on one file would each overlook what the other does. Said before anything is read, it also spares SQLite the shared memory
            // that some network folders don't have.
            Execute($"PRAGMA locking_mode = EXCLUSIVE");
            if (!isNew) CheckVersion();
            Execute($"PRAGMA journal_mode = WAL");
            // An answered call must outlast a power cut too.
            Execute($"PRAGMA synchronous = FULL");
            Execute($"PRAGMA foreign_keys = ON");
            Check();
            Schema.Update(this);
            // SQLite opens a file that it may not write to for reading only, and tells nobody before the first change.
            Execute($"BEGIN IMMEDIATE");
            Execute($"ROLLBACK");
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>
    /// Opens the file, and copies it when it is sound. A damaged one is moved aside for an earlier copy; only without a sound one a new
    /// state begins. What a newer version has made is not touched.
    /// </summary>
    public static Database Open(string path, Action<string> report)
    {
        var copy = path + Copy;
        try
        {
            if (!File.Exists(path) && File.Exists(copy)) File.Copy(copy, path);
            var database = OpenSound(path, report) ?? (File.Exists(copy) ? OpenCopy() : null) ?? new Database(path);
            database.KeepCopy(report);
            return database;
        }
        catch (SqliteException error)
        {
            throw new IOException(
                error.SqliteErrorCode == SQLITE_BUSY ? "Another server is using the players' database." : $"{path} cannot be used: {error.Message}", error);
        }

        Database? OpenCopy()
        {
            File.Copy(copy, path);
            report("The players' state is that of the last copy.");
            return OpenSound(path, report);
        }
    }

    static Database? OpenSound(string path, Action<string> report)
    {
        try { return OpenWhenFree(path); }
        catch (SqliteException error) when (error.SqliteErrorCode is SQLITE_CORRUPT or SQLITE_NOTADB)
        {
            var aside = $"{path}.{DateTime.UtcNow:yyyyMMdd-HHmmssfff}.unreadable";
            report($"The database cannot be read and now lies in {Path.GetFileName(aside)}: {error.Message}");
            File.Move(path, aside);
            foreach (var rest in new[] { "-wal", "-shm" })
                if (File.Exists(path + rest)) File.Move(path + rest, aside + rest);
            return null;
        }
    }

    /// <summary>On Windows a cloud folder or a backup that reads the file keeps others from writing to it or even opening it, mostly for a moment.</summary>
    static Database OpenWhenFree(string path)
    {
        for (var triesLeft = OperatingSystem.IsWindows() ? 20 : 0; ; triesLeft--)
            try { return new Database(path); }
            catch (SqliteException error) when (triesLeft > 0 && error.SqliteErrorCode is SQLITE_READONLY or SQLITE_IOERR or SQLITE_CANTOPEN)
            {
                Thread.Sleep(100);
            }
    }

    void CheckVersion()
    {
        var version = Number($"PRAGMA user_version");
        if (version > Schema.Version)
        {
            // Else the end of this connection would write into the file what a killed game has left beside it.
            sqlite3_db_config(connection.Handle, SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, out _);
            throw new NewerDatabaseException();
        }
        // It would pass for a new one, and the next copy would replace the last that there is of the players' state.
        if (version == 0 && File.Exists(connection.DataSource + Copy)) throw new SqliteException("It is empty.", SQLITE_CORRUPT);
    }

    void Check()
    {
        if (First($"PRAGMA quick_check(1)", row => row.GetString(0)) is var fault and not "ok") throw new SqliteException(fault, SQLITE_CORRUPT);
    }

    /// <summary>Copies the state, for a start that finds its file damaged.</summary>
    public void KeepCopy(Action<string> report)
    {
        var copy = connection.DataSource + Copy;
        var beside = copy + ".new";
        try
        {
            Check(); // an old copy is better than one of what was damaged since
            File.Delete(beside);
            using (var target = new SqliteConnection(Settings(beside, SqliteOpenMode.ReadWriteCreate)))
            {
                target.Open();
                connection.BackupDatabase(target);
            }
            File.Move(beside, copy, overwrite: true);
        }
        // Neither a start nor an end fails for want of it.
        catch (Exception error) when (Disk.IsToBlame(error))
        {
            report($"The database could not be copied: {error.Message}");
        }
    }

    static string Settings(string path, SqliteOpenMode mode) =>
        new SqliteConnectionStringBuilder { DataSource = path, Mode = mode, Pooling = false, DefaultTimeout = Patience }.ToString();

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
    SqliteCommand Prepare(FormattableString sql)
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
