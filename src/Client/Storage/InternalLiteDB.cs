using System.Globalization;
using System.Linq.Expressions;
using Engine;
using LiteDB;

namespace Brasswick.gRPC;

/// <summary>
/// One password-protected file of records. Nothing here throws: an operation that fails answers as if there were no data, and a
/// failing disk is reported through the message broker.
/// </summary>
public abstract class InternalLiteDB : IShutdown
{
    static readonly BsonMapper mapper = new() { EnumAsInteger = true, EmptyStringToNull = false, TrimWhitespace = false };

    // LiteDB lets a reader see a collection that a writer is still making, and ends itself over that.
    readonly Lock _turn = new();
    readonly string _tag;
    readonly string _path;
    readonly string _password;
    LiteDatabase? _liteDB;
    bool _isClosed;

    protected InternalLiteDB(string tag, string fileName)
    {
        if (string.IsNullOrEmpty(fileName)) throw new ArgumentException("The database has no name.", nameof(fileName));
        (_tag, _path, _password) = (tag, GetDBFullPath(fileName), GetDBPassWord(fileName));
        Application.Quitting += Close;
        Application.PauseChanged += OnPause;
        ExecuteDbOperationLiteDB(_ => true);
    }

    /// <summary>Names of document fields.</summary>
    public static class DbFields
    {
        public const string Id = "_id";
    }

    /// <summary>Whether the file is open.</summary>
    public bool Initialized => !_isClosed && _liteDB != null;

    public static string GetDBFullPath(string name) => Path.Combine(AppPaths.Data, HashText(name + ".ldb"));

    /// <summary>Where older versions of the game kept the same data.</summary>
    public static string GetSqLiteFullPath(string name) => Path.Combine(AppPaths.Data, HashText(name + ".db"));

    public static string GetDBPassWord(string name) => HashText(name + LocalKeys.DatabaseSuffix);

    static string HashText(string text) => Hash.FNV1aHash(Application.Identifier + text).ToString("x16", CultureInfo.InvariantCulture);

    internal static LiteDatabase Open(string path, string password)
    {
        var connection = new ConnectionString
        {
            Filename = path,
            Password = password,
            // Ids may differ only in case.
            Collation = new Collation(CultureInfo.InvariantCulture.LCID, CompareOptions.Ordinal),
        };
        return new LiteDatabase(connection, mapper);
    }

    LiteDatabase OpenOrReplace()
    {
        try
        {
            _liteDB = Open(_path, _password);
            // Damage in the middle of a file shows only when its collections are walked through, and would then show for ever.
            foreach (var name in _liteDB.GetCollectionNames()) _liteDB.GetCollection(name).Count();
            return _liteDB;
        }
        catch (Exception error) when (!IsDiskError(error))
        {
            Log.Exception(error, $"{_tag} is damaged; the file is kept beside a new one");
            Release();
            DamagedFile.SetAside(_path);
            DamagedFile.SetAside(_path + "-log");
            return Open(_path, _password);
        }
    }

    public int Count<T>() => ExecuteDbOperationLiteDB(db => db.GetAutoMappedCollection<T>().Count());

    /// <summary>False also when the file is not open.</summary>
    public bool IsEmpty<T>() => ExecuteDbOperationLiteDB(db => !db.GetAutoMappedCollection<T>().Query().Exists());

    /// <summary>The record with the smallest id.</summary>
    public T? FirstOrDefault<T>() =>
        ExecuteDbOperationLiteDB(db => db.GetAutoMappedCollection<T>().Query().OrderBy(DbFields.Id).FirstOrDefault());

    /// <summary>The record with the largest id.</summary>
    public T? LastOrDefault<T>() =>
        ExecuteDbOperationLiteDB(db => db.GetAutoMappedCollection<T>().Query().OrderByDescending(DbFields.Id).FirstOrDefault());

    public bool Insert<T>(T record) => ExecuteDbOperationLiteDB(db =>
    {
        db.GetAutoMappedCollection<T>().Insert(record);
        return true;
    });

    public bool InsertOrReplace<T>(T record) => ExecuteDbOperationLiteDB(db =>
    {
        db.GetAutoMappedCollection<T>().Upsert(record);
        return true;
    });

    /// <summary>All or none.</summary>
    public bool InsertAll<T>(IEnumerable<T> records) =>
        ExecuteDbOperationLiteDB(db => InTransaction(db, () => db.GetAutoMappedCollection<T>().InsertBulk(records)));

    /// <summary>All or none.</summary>
    public bool InsertAllOrReplace<T>(IEnumerable<T> records) => ExecuteDbOperationLiteDB(db =>
    {
        db.GetAutoMappedCollection<T>().Upsert(records);
        return true;
    });

    /// <summary>These records take the place of all there were, or nothing changes.</summary>
    public bool ReplaceAll<T>(IEnumerable<T> records) => ExecuteDbOperationLiteDB(db => InTransaction(db, () =>
    {
        var collection = db.GetAutoMappedCollection<T>();
        collection.DeleteAll();
        collection.Insert(records);
    }));

    public bool DeleteById<T>(object id) => ExecuteDbOperationLiteDB(db => db.GetAutoMappedCollection<T>().Delete(ToId(id)));

    public int DeleteAll<T>() => ExecuteDbOperationLiteDB(db => db.GetAutoMappedCollection<T>().DeleteAll());

    /// <summary>All records in the order of their ids; none when they cannot be read.</summary>
    public IReadOnlyList<T>? Table<T>() => ExecuteDbOperationLiteDB(db => db.GetAutoMappedCollection<T>().FindAll().ToArray());

    public T? FindById<T>(object id) => ExecuteDbOperationLiteDB(db => db.GetAutoMappedCollection<T>().FindById(ToId(id)));

    public T? Find<T>(Expression<Func<T, bool>> predicate) => ExecuteDbOperationLiteDB(db => db.GetAutoMappedCollection<T>().FindOne(predicate));

    public IReadOnlyList<T>? FindAll<T>(Expression<Func<T, bool>> predicate) =>
        ExecuteDbOperationLiteDB(db => db.GetAutoMappedCollection<T>().Find(predicate).ToArray());

    /// <summary>The collection itself, for what the operations here can't do; none when the file can't be opened. Nothing guards its use.</summary>
    public ILiteCollection<T>? GetCollection<T>() => ExecuteDbOperationLiteDB(db => db.GetAutoMappedCollection<T>());

    /// <inheritdoc cref="GetCollection{T}"/>
    public ILiteCollection<BsonDocument>? GetCollection(string name) => ExecuteDbOperationLiteDB(db => db.GetCollection(name, BsonAutoId.ObjectId));

    /// <inheritdoc cref="GetCollection{T}"/>
    public ILiteQueryable<T>? Query<T>() => GetCollection<T>()?.Query();

    /// <summary>Writes the log of changes into the data file.</summary>
    public void Checkpoint() => ExecuteDbOperationLiteDB(db =>
    {
        db.Checkpoint();
        return true;
    });

    public void Close()
    {
        lock (_turn)
        {
            if (_isClosed) return;
            _isClosed = true;
            Application.Quitting -= Close;
            Application.PauseChanged -= OnPause;
            Release();
        }
    }

    public virtual void Shutdown(GrpcShutdown type)
    {
    }

    /// <summary>
    /// Runs an operation, one at a time. When it fails, the answer is the type's default, and the next operation opens the file
    /// anew: LiteDB is of no more use after some failures.
    /// </summary>
    protected internal T? ExecuteDbOperationLiteDB<T>(Func<LiteDatabase, T> operation)
    {
        lock (_turn)
        {
            if (_isClosed) return default;
            try
            {
                return operation(_liteDB ??= OpenOrReplace());
            }
            catch (Exception error)
            {
                HandleException(error);
                Release();
                return default;
            }
        }
    }

    void Release()
    {
        try
        {
            _liteDB?.Dispose();
        }
        catch (Exception error)
        {
            HandleException(error);
        }
        _liteDB = null;
    }

    static bool InTransaction(LiteDatabase database, Action write)
    {
        if (!database.BeginTrans()) return false;
        try
        {
            write();
            return database.Commit();
        }
        catch
        {
            database.Rollback();
            throw;
        }
    }

    /// <summary>An id as it stands in the file.</summary>
    static BsonValue ToId(object id) => mapper.Serialize(id.GetType(), id);

    void HandleException(Exception error)
    {
        Log.Exception(error, _tag);
        if (IsDiskError(error)) ReportDisk(error).RunAlone();
    }

    /// <summary>Whether the device is to blame, and not what the file holds.</summary>
    static bool IsDiskError(Exception? error) =>
        error is IOException or UnauthorizedAccessException || (error is LiteException && IsDiskError(error.InnerException));

    static async Task ReportDisk(Exception error)
    {
        await MainThread.Switch();
        MessageBroker.Default.Publish(new MsgDiskIOException(MsgDiskIOException.EnumWhere.CommonDB, error));
    }

    void OnPause(bool isPaused)
    {
        if (isPaused) Checkpoint();
    }
}
