/// <summary>A level's layout as an outside editor writes it. The names are the keys of its JSON.</summary>
public sealed class DataStruct_Sinkwell
{
    public ItemData[] InstantiateData { get; set; } = [];
    public BlockData[] BlockData { get; set; } = [];
    public JointData[] JointData { get; set; } = [];
    public MovingData[] MovingData { get; set; } = [];
    public SpawnerData[] SpawnerData { get; set; } = [];
    public BalloonData[] BalloonData { get; set; } = [];
    public IceCubeData[] IceCubeData { get; set; } = [];
    public MudData[] MudData { get; set; } = [];
}

public sealed record ItemData(string itemId, ItemDetail[] itemData);
public sealed record ItemDetail(Position pos, Rotation rot, int bId, bool sk, string cont, int oLvl, int spId);
public sealed record BlockData(bool CanShuffle, bool Hide, Position Pos, Rotation Rot, int Size);
public sealed record JointData;
public sealed record MovingData;
public sealed record BalloonData;
public sealed record IceCubeData;
public sealed record MudData;

public sealed record SpawnerData(
    bool Hide, Position Pos, Size Size, Rotation Rot, float YRot, int Mode, Position Bounds, Position Spacing, bool Fill, int Type, int bId,
    string pfbId, string spfbId);

public readonly record struct Position(float x, float y, float z);
public readonly record struct Rotation(float x, float y, float z);
public readonly record struct Size(float x, float y, float z);
