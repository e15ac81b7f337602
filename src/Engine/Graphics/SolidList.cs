using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>The solid meshes that one view shows, sorted so that all of one kind take a single draw call. Once it has grown, it allocates nothing.</summary>
sealed unsafe class SolidList : IDisposable
{
    /// <summary>They take turns, so that the card can still read one while the next is written.</summary>
    const int Buffers = 3;

    /// <summary>Neighbours in the buffer that take one draw call.</summary>
    readonly record struct Run(MeshLevel Level, Material Material, int From, int Count, float Distance);

    static readonly Comparison<Run> nearFirst = static (a, b) => (a.Distance / a.Count).CompareTo(b.Distance / b.Count);

    readonly uint[] buffers = new uint[Buffers];
    readonly List<(Run Look, Instance[] Instances)> crowds = [];
    List<Run> runs = [], runsBefore = [];
    ulong[] keys = new ulong[128];
    (Run Look, Instance Instance)[] found = new (Run, Instance)[128];
    Instance[] sent = new Instance[128];
    int count, sentCount, room, turn;

    public bool IsEmpty => sentCount == 0;

    public void Clear()
    {
        count = 0;
        crowds.Clear();
    }

    /// <param name="distance">Near things are drawn first, as they save the work on what they hide.</param>
    public void Add(MeshRenderer renderer, MeshLevel level, in Matrix4x4 pose, float distance = 0)
    {
        if (renderer.Crowd is { } crowd)
        {
            var instances = crowd.Of(renderer, pose);
            crowds.Add((new(level, renderer.Look, 0, instances.Length, distance * instances.Length), instances));
            return;
        }
        if (count == found.Length)
        {
            Array.Resize(ref found, count * 2);
            Array.Resize(ref keys, count * 2);
        }
        keys[count] = (ulong)renderer.Look.Number << 48 | (ulong)level.Number << 24 | (uint)Math.Clamp(distance * 1024, 0, 0xFFFFFF);
        found[count++] = (new(level, renderer.Look, 0, 1, distance), new(pose, renderer));
    }

    /// <summary>Sorts what has been added and sends it to the graphics card. Answers whether anything differs from the last time.</summary>
    public bool Finish()
    {
        Array.Sort(keys, found, 0, count);
        (runs, runsBefore) = (runsBefore, runs);
        runs.Clear();
        int total = count;
        foreach (var crowd in crowds) total += crowd.Instances.Length;
        if (sent.Length < total) Array.Resize(ref sent, Math.Max(total, found.Length));
        bool changed = sentCount != total;
        for (int i = 0; i < count; i++)
        {
            ref readonly var thing = ref found[i];
            if (runs.Count > 0 && runs[^1] is var run && run.Level == thing.Look.Level && run.Material == thing.Look.Material)
                runs[^1] = run with { Count = run.Count + 1, Distance = run.Distance + thing.Look.Distance };
            else runs.Add(thing.Look with { From = i });
            changed = changed || !sent[i].Equals(thing.Instance);
            sent[i] = thing.Instance;
        }
        changed |= TakeCrowds();
        sentCount = total;
        runs.Sort(nearFirst);
        changed = changed || !CollectionsMarshal.AsSpan(runs).SequenceEqual(CollectionsMarshal.AsSpan(runsBefore));
        if ((changed || Picture.IsDrawnAfresh) && total > 0) Send();
        return changed;
    }

    /// <summary>They lie behind the single things, each in one piece. Answers whether any differs from the last time.</summary>
    bool TakeCrowds()
    {
        bool changed = false;
        int from = count;
        foreach (var (look, instances) in crowds)
        {
            runs.Add(look with { From = from });
            var place = sent.AsSpan(from, instances.Length);
            from += instances.Length;
            if (MemoryMarshal.AsBytes(place).SequenceEqual(MemoryMarshal.AsBytes<Instance>(instances))) continue;
            instances.CopyTo(place);
            changed = true;
        }
        return changed;
    }

    void Send()
    {
        if (room < sentCount)
        {
            Dispose();
            room = sent.Length;
            for (int i = 0; i < Buffers; i++) buffers[i] = Rlgl.LoadVertexBuffer(null, room * sizeof(Instance), true);
        }
        turn = (turn + 1) % Buffers;
        fixed (Instance* data = sent) Rlgl.UpdateVertexBuffer(buffers[turn], data, sentCount * sizeof(Instance), 0);
    }

    public void Dispose()
    {
        foreach (uint buffer in buffers) GpuRubbish.Buffer(buffer);
        Array.Clear(buffers);
        room = 0;
    }

    /// <param name="prepare">Gets the shader ready for another material.</param>
    /// <param name="asShadows">Only with what their shadows need.</param>
    public void Draw(Action<Material>? prepare = null, bool asShadows = false)
    {
        // Corners run clockwise because z points away from the viewer; for OpenGL that is the back.
        const int front = 0;
        Rlgl.SetCullFace(front);
        Material? last = null;
        foreach (var run in CollectionsMarshal.AsSpan(runs))
        {
            if (run.Material != last) prepare?.Invoke(last = run.Material);
            run.Level.Draw(buffers[turn], run.From, run.Count, asShadows);
        }
        Rlgl.DisableVertexArray();
    }
}
