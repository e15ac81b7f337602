using Raylib_cs;

namespace Engine;

/// <summary>Runs the shader in use once for every pixel of the target.</summary>
static class ScreenPass
{
    static uint nothing;

    public static void Draw()
    {
        if (nothing == 0) nothing = Rlgl.LoadVertexArray(); // the vertex shader makes the corners up, but OpenGL wants to see an array
        Rlgl.EnableVertexArray(nothing);
        Rlgl.DrawVertexArray(0, 3);
        Rlgl.DisableVertexArray();
    }
}
