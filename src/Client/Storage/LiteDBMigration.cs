using Engine;
using LiteDB;
using Microsoft.Data.Sqlite;

namespace Brasswick.gRPC;

/// <summary>Moves what older versions of the game have left in SQLite files, once, before anything opens a database.</summary>
public static class LiteDBMigration
{
    [StartHook(StartMoment.BeforeFirstScene)]
    public static void MigrationAll()
    {
        Migrate("common", Migration<DBSpec, DBUpdateStatus>);
        Migrate("storage", Migration<GrpcOfflineStorageItem>);
    }

    static void Migrate(string name, Action<string, string, string> migration) =>
        migration(InternalLiteDB.GetSqLiteFullPath(name), InternalLiteDB.GetDBFullPath(name), InternalLiteDB.GetDBPassWord(name));

    public static void Migration<T>(string sqlitePath, string liteDbPath, string password) where T : new() =>
        Move(sqlitePath, liteDbPath, password, new Table<T>());

    public static void Migration<T1, T2>(string sqlitePath, string liteDbPath, string password) where T1 : new() where T2 : new() =>
        Move(sqlitePath, liteDbPath, password, new Table<T1>(), new Table<T2>());

    /// <summary>The old file goes only when all its rows are safe in the new one.</summary>
    static void Move(string sqlitePath, string liteDbPath, string password, params ITable[] tables)
    {
        if (!File.Exists(sqlitePath)) return;
        try
        {
            using (var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = sqlitePath, Pooling = false }.ToString()))
            {
                connection.Open();
                foreach (var table in tables) table.Read(connection);
            }
            if (tables.Any(table => table.HasRows))
            {
                using var database = InternalLiteDB.Open(liteDbPath, password);
                foreach (var table in tables) table.Write(database);
            }
        }
        catch (SqliteException error)
        {
            Log.Exception(error, "An old store cannot be read; it is kept aside");
            DamagedFile.SetAside(sqlitePath);
            return;
        }
        catch (Exception error)
        {
            Log.Exception(error, "An old store could not be moved; the next start tries again");
            return;
        }
        TryDeleteFile(sqlitePath);
    }

    static void TryDeleteFile(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error, "The next start moves this old store again");
        }
    }

    interface ITable
    {
        bool HasRows { get; }
        void Read(SqliteConnection connection);
        void Write(LiteDatabase database);
    }

    /// <summary>A table whose columns are named like the document fields; its primary key is the document's id.</summary>
    sealed class Table<T> : ITable where T : new()
    {
        readonly List<BsonDocument> _rows = [];

        public bool HasRows => _rows.Count > 0;

        public void Read(SqliteConnection connection)
        {
            var name = LiteDatabaseExtensions.GetCollectionName<T>();
            using var keys = connection.CreateCommand();
            keys.CommandText = "SELECT name FROM pragma_table_info($table) WHERE pk = 1";
            keys.Parameters.AddWithValue("$table", name);
            if (keys.ExecuteScalar() is not string key) return;

            using var rows = connection.CreateCommand();
            rows.CommandText = $"SELECT * FROM \"{name}\"";
            using var reader = rows.ExecuteReader();
            while (reader.Read())
            {
                var row = new BsonDocument();
                for (var i = 0; i < reader.FieldCount; i++)
                    if (!reader.IsDBNull(i))
                        row[reader.GetName(i) == key ? InternalLiteDB.DbFields.Id : reader.GetName(i)] = new BsonValue(reader.GetValue(i));
                _rows.Add(row);
            }
        }

        public void Write(LiteDatabase database)
        {
            if (!HasRows) return;
            // SQLite has one size of integers; the records have two.
            var sample = database.Mapper.ToDocument(new T());
            foreach (var row in _rows)
                foreach (var (name, value) in row.ToArray())
                    if (value.IsInt64 && sample[name].IsInt32)
                        row[name] = value.AsInt32;
            database.GetAutoMappedCollection<T>().Upsert(_rows.Select(database.Mapper.ToObject<T>));
        }
    }
}
