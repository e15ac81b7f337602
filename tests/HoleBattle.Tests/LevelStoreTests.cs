using System.Numerics;
using Brasswick.SpecData.Velmo;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>Levels on their way from a document through the store to the game.</summary>
public sealed class LevelStoreTests : EngineTest, IDisposable
{
    static LevelDataStorageManager Store => LevelDataStorageManager.Inst;

    public LevelStoreTests() => AppPaths.Data = Directory.CreateTempSubdirectory().FullName;

    public void Dispose()
    {
        Store.Destroy();
        Frame();
        Directory.Delete(AppPaths.Data, recursive: true);
    }

    static string Document(params (int Level, string Text)[] levels) => $$"""
        { "LevelData": [{{string.Join(',', levels.Select(level =>
            $$"""{ "Level": {{level.Level}}, "Id": "x", "Data": "{{GZipUtil.CompressToBase64String(level.Text)}}" }"""))}}] }
        """;

    [Fact]
    public void A_level_comes_back_as_it_was_written()
    {
        var level = new Level
        {
            difficulty = eDifficulty.HARD, time = 90, mission = [new("Apple", true, 3)],
            points = [new(eLevelPointType.BOMB, 0, new(1, 2, 3), Vector3.One, true, false, true)],
            propBundles = [new() { pId = "Apple", placements = [new(new(.5f, 0, -2), default, 0)] }],
        };
        level.mapData.AddTile("A", Vector3.One);
        level.mapData.AddTile("B", Vector3.Zero);
        level.mapData.AddTile("A", Vector3.UnitX);
        Assert.True(Store.SaveLevelData(1, Document((1, "{}"), (3, LevelText.Write(level)), (10, "{}"), (2, """{ "difficulty": "HARD", "other": 1 }"""))));
        Assert.Equal(["1", "10", "2", "3"], Store.GetAllKeys()!);

        var levels = new LevelDatabase();
        levels.Init(isLoadLocalData: false);
        Assert.Equal(4, levels.MaxLevel);
        var read = levels.GetLevel(3);
        Assert.Equivalent(level, read, strict: true);
        Assert.Same(read, levels.GetLevel(3));
        Assert.Equal(eDifficulty.HARD, levels.GetLevel(2).difficulty);
        Assert.Throws<ArgumentException>(() => levels.GetLevel(4));
    }

    [Theory]
    [InlineData("no document")]
    [InlineData("""{ "Levels": [] }""")]
    [InlineData("""{ "LevelData": [{ "Level": 1, "Data": "H4sI" }] }""")]
    public void A_damaged_document_leaves_the_old_levels(string document)
    {
        Assert.True(Store.SaveLevelData(4, Document((7, "old"))));
        Assert.False(Store.SaveLevelData(5, document));
        Assert.Equal((4L, "old"), (Store.GetDataVersion(), Store.GetLevelData("7")));
        TakeOut("Exception");
        Assert.True(Store.SaveLevelData(4, document)); // known, so nobody reads it
        Assert.DoesNotContain("old", File.ReadAllText(Directory.GetFiles(AppPaths.Data).Single()));
    }
}
