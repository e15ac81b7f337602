namespace Engine;

/// <summary>What shades solid things: a program for each mix of features, as what a program could do takes time even where nothing asks for it.</summary>
sealed class SolidShaders
{
    readonly Dictionary<(bool Liquid, bool Open, bool Printed, bool Lamp), ShaderProgram> programs = [];

    public ShaderProgram For(Material material, Lighting light)
    {
        var look = (material.IsLiquid, material.CanOpen && Shaft.Current != null, material.Print != null, light.LampReach > 0);
        if (programs.TryGetValue(look, out var known)) return known;
        var (liquid, open, printed, lamp) = look;
        List<string> switches = ["COLOURS", Host.IsLowQuality ? "HARD_SHADOWS" : "NEARNESS"];
        if (liquid) switches.Add("FILL");
        if (open) switches.Add("OPENING");
        if (printed) switches.Add("PRINT");
        if (lamp) switches.Add("LAMP");
        return programs[look] = new("Toy", "Toy", [.. switches]);
    }
}
