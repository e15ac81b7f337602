using Brasswick.gRPC;
using Brasswick.Radu;
using Engine;
using LiteDB;
using Microsoft.Data.Sqlite;

namespace Client.Tests;

public sealed class LocalFileTests : EngineTest, IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("files-test-").FullName;

    public LocalFileTests() => AppPaths.Data = folder;

    public void Dispose()
    {
        Loop.Reset();
        Directory.Delete(folder, true);
    }

    [Fact]
    public void An_object_comes_back_as_it_was_or_not_at_all()
    {
        var path = Path.Combine(folder, "scores.dat");
        var scores = new Dictionary<string, int> { ["가"] = 1, ["b"] = -2 };
        foreach (var serializer in new ILocalDataSerializer[] { new LocalDataJsonSerializer(), new LocalDataMessagePackSerializer() })
        {
            Assert.True(LocalData.Default.Save(scores, path, serializer));
            Assert.Equal(scores, Run(LocalData.Default.LoadAsync<Dictionary<string, int>>(path, serializer)));
            Assert.True(Run(LocalData.Default.SaveAsync(scores, path, serializer)));
            Assert.Equal(scores, LocalData.Default.Load<Dictionary<string, int>>(path, serializer));
            Assert.DoesNotContain("가", File.ReadAllText(path));
        }
        Assert.Empty(Errors);

        // The key belongs to the name, in any folder; under another name the file is worth nothing.
        File.Copy(path, path + "2");
        Assert.Null(LocalData.Default.Load<Dictionary<string, int>>(path + "2"));
        var bytes = File.ReadAllBytes(path);
        bytes[^6] ^= 1;
        File.WriteAllBytes(path, bytes);
        Assert.Null(LocalData.Default.Load<Dictionary<string, int>>(path));
        TakeOut("데이터가 손상되었습니다.", times: 2);

        Assert.True(LocalData.Default.Delete(path));
        Assert.True(LocalData.Default.Delete(Path.Combine(folder, "gone", "scores.dat")));
        Assert.Null(LocalData.Default.Load<Dictionary<string, int>>(path));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_scrambled_stream_tells_damage_and_half_reading()
    {
        using var file = new MemoryStream();
        using (var stream = new CryptoStream(file, 0x0102030405060708, CryptoStream.AccessMode.Write, leaveOpen: true))
        {
            stream.Write("abc"u8);
            stream.Write("defghij"u8);
        }
        Assert.Equal([(byte)('a' ^ 8), (byte)('b' ^ 7)], file.ToArray()[..2]);
        Assert.Equal(14, file.Length);
        Assert.Equal("abcdefghij"u8, Read(file.ToArray(), 20));
        Assert.Throws<InvalidOperationException>(() => Read(file.ToArray(), 5));
        var damaged = file.ToArray();
        damaged[3] ^= 1;
        Assert.Throws<InvalidDataException>(() => Read(damaged, 20));

        static byte[] Read(byte[] bytes, int count)
        {
            using var stream = new CryptoStream(new MemoryStream(bytes), 0x0102030405060708, CryptoStream.AccessMode.Read, leaveOpen: false);
            var read = new byte[count];
            return read[..stream.ReadAtLeast(read, count, throwOnEndOfStream: false)];
        }
    }

    [Fact]
    public void A_database_never_throws()
    {
        var database = new TestDB();
        Assert.True(database.InsertAll([new Row { Id = "a", Text = "1" }, new Row { Id = "A", Text = "" }]));
        Assert.False(database.InsertAll([new Row { Id = "b" }, new Row { Id = "a" }]));
        Assert.Equal(["A", "a"], database.Table<Row>()!.Select(row => row.Id));
        Assert.Equal("", database.FindById<Row>("A")!.Text);
        Assert.True(database.Insert(new Numbered { Id = 3_000_000_000 }) && database.DeleteById<Numbered>(3_000_000_000));
        TakeOut("duplicate key");

        // The disk fails once.
        var reported = 0;
        using var subscription = MessageBroker.Default.Subscribe<MsgDiskIOException>(_ => reported++);
        Assert.False(database.ExecuteDbOperationLiteDB<bool>(_ => throw new IOException()));
        TakeOut("IOException");
        Frame();
        Assert.Equal((1, 2), (reported, database.Count<Row>()));

        database.Close();
        Assert.Equal((false, 0, false), (database.Initialized, database.Count<Row>(), database.Insert(new Row { Id = "c" })));
        Assert.Null(database.Table<Row>());

        // A file that is none, or only the beginning of one, is kept beside a new one.
        var path = InternalLiteDB.GetDBFullPath("test");
        foreach (var damaged in new[] { File.ReadAllBytes(path)[..16384], new byte[20_000] })
        {
            File.WriteAllBytes(path, damaged);
            database = new TestDB();
            Assert.True(database.IsEmpty<Row>() && database.Insert(new Row { Id = "a" }));
            database.Close();
            Assert.True(File.Exists(path + ".damaged"));
            TakeOut("");
            File.Delete(path + ".damaged");
        }
    }

    [Fact]
    public void Threads_may_share_a_database()
    {
        for (int round = 0; round < 20; round++)
        {
            var database = new TestDB();
            var writing = Task.Run(() => database.InsertOrReplace(new DBSpec { SpecType = DBSpecType.Game, CryptoData = new byte[1_000_000] }));
            while (database.FindById<DBSpec>(DBSpecType.Game) == null) database.InsertOrReplace(new Row { Id = "a" });
            Assert.True(Run(writing));
            Assert.Equal(1, database.Count<DBSpec>());
            database.Close();
            File.Delete(InternalLiteDB.GetDBFullPath("test"));
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_stores_of_older_games_are_taken_over()
    {
        var old = InternalLiteDB.GetSqLiteFullPath("storage");
        using (var connection = new SqliteConnection($"Data Source={old};Pooling=False"))
        {
            connection.Open();
            using var command = connection.CreateCommand();
            command.CommandText = """
                CREATE TABLE g_storage (rid TEXT PRIMARY KEY, si INTEGER, ri INTEGER, rqi INTEGER, rqd BLOB, cs INTEGER);
                INSERT INTO g_storage VALUES ('r2', -5, 6, 7, x'0102', -8), ('r1', 1, 2, 3, NULL, 4);
                """;
            command.ExecuteNonQuery();
        }
        LiteDBMigration.MigrationAll();
        LiteDBMigration.MigrationAll();
        Assert.False(File.Exists(old));
        using var store = InternalLiteDB.Open(InternalLiteDB.GetDBFullPath("storage"), InternalLiteDB.GetDBPassWord("storage"));
        var rows = store.GetAutoMappedCollection<GrpcOfflineStorageItem>().FindAll().ToArray();
        Assert.Equal(["r1", "r2"], rows.Select(row => row.RequestId));
        Assert.Equal((-5L, 6L, 7L, -8), (rows[1].ServiceIdentifier, rows[1].RpcIdentifier, rows[1].RequestMessageIdentifier, rows[1].RequestChecksum));
        Assert.Equal([1, 2], rows[1].RequestMessageData);
        Assert.Empty(Errors);
    }

    T Run<T>(Task<T> work)
    {
        while (!work.IsCompleted) Frame();
        return work.GetAwaiter().GetResult();
    }

    sealed class TestDB() : InternalLiteDB("[Test]", "test");

    sealed class Row
    {
        [BsonId(false)]
        public string Id { get; set; } = "";

        public string Text { get; set; } = "";
    }

    sealed class Numbered
    {
        [BsonId(false)]
        public uint Id { get; set; }
    }
}
