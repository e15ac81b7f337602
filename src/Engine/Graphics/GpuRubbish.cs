using System.Collections.Concurrent;
using Raylib_cs;

namespace Engine;

/// <summary>
/// What nobody uses any more on the graphics card. Finalizers and other threads leave it here, and the main thread takes it away, so that a
/// forgotten picture or mesh is no leak.
/// </summary>
static class GpuRubbish
{
    enum Kind { Texture, VertexArray, Buffer, Framebuffer, Samples }

    static readonly ConcurrentQueue<(Kind Kind, uint Id)> waiting = new();

    public static void Texture(uint id) => Add(Kind.Texture, id);
    public static void VertexArray(uint id) => Add(Kind.VertexArray, id);
    public static void Buffer(uint id) => Add(Kind.Buffer, id);
    public static void Framebuffer(uint id) => Add(Kind.Framebuffer, id);
    public static void Samples(uint id) => Add(Kind.Samples, id);

    static void Add(Kind kind, uint id)
    {
        if (id != 0) waiting.Enqueue((kind, id));
    }

    public static void TakeAway()
    {
        while (waiting.TryDequeue(out var thing))
            switch (thing.Kind)
            {
                case Kind.Texture: Rlgl.UnloadTexture(thing.Id); break;
                case Kind.VertexArray: Rlgl.UnloadVertexArray(thing.Id); break;
                case Kind.Buffer: Rlgl.UnloadVertexBuffer(thing.Id); break;
                case Kind.Framebuffer: Rlgl.UnloadFramebuffer(thing.Id); break;
                case Kind.Samples: Engine.Samples.Unload(thing.Id); break;
            }
    }
}
