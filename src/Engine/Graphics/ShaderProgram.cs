using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Engine;

/// <summary>A vertex and a fragment shader from the files of these names, compiled when first used.</summary>
sealed unsafe class ShaderProgram(string vertex, string fragment, params string[] switches)
{
    readonly Dictionary<string, int> places = [];
    uint id;

    public void Use()
    {
        if (id == 0) id = Compile();
        Rlgl.EnableShader(id);
    }

    public void Set(string uniform, float value) => Set(uniform, &value, ShaderUniformDataType.Float);
    public void Set(string uniform, Vector2 value) => Set(uniform, &value, ShaderUniformDataType.Vec2);
    public void Set(string uniform, Vector3 value) => Set(uniform, &value, ShaderUniformDataType.Vec3);
    public void Set(string uniform, Vector4 value) => Set(uniform, &value, ShaderUniformDataType.Vec4);
    public void Set(string uniform, ReadOnlySpan<Vector3> values)
    {
        fixed (Vector3* data = values) Set(uniform, data, ShaderUniformDataType.Vec3, values.Length);
    }

    /// <summary>The shader multiplies with the vector on the right, the program with the vector on the left.</summary>
    public void Set(string uniform, in Matrix4x4 value)
    {
        if (Place(uniform) is >= 0 and int place) Rlgl.SetUniformMatrix(place, Matrix4x4.Transpose(value));
    }

    /// <summary>Binds a texture to a slot, which should differ for each sampler of the shader.</summary>
    public void Set(string sampler, int slot, uint texture)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
        Set(sampler, &slot, ShaderUniformDataType.Int);
    }

    void Set(string uniform, void* value, ShaderUniformDataType type, int count = 1)
    {
        if (Place(uniform) is >= 0 and int place) Rlgl.SetUniform(place, value, (int)type, count);
    }

    /// <summary>Where a uniform stands; -1 when this variant of the shader does without it.</summary>
    int Place(string uniform)
    {
        if (places.TryGetValue(uniform, out int place)) return place;
        fixed (byte* text = Encoding.ASCII.GetBytes(uniform + '\0')) place = Rlgl.GetLocationUniform(id, (sbyte*)text);
        return places[uniform] = place;
    }

    uint Compile()
    {
        fixed (byte* corners = Source($"{vertex}.vert"), pixels = Source($"{fragment}.frag"))
        {
            uint made = Rlgl.LoadShaderCode((sbyte*)corners, (sbyte*)pixels);
            if (made == 0 || made == Rlgl.GetShaderIdDefault()) throw new StartException($"The graphics driver refuses the shader {fragment}.");
            return made;
        }
    }

    byte[] Source(string name)
    {
        using var file = typeof(ShaderProgram).Assembly.GetManifestResourceStream(name)
            ?? throw new InvalidOperationException($"There is no shader {name}.");
        string head = "#version 330\n" + string.Concat(switches.Select(word => $"#define {word}\n"));
        return Encoding.UTF8.GetBytes(head + new StreamReader(file).ReadToEnd() + '\0');
    }
}
