using System.Numerics;

namespace Content.Effects;

/// <summary>Kinds of particles that play together.</summary>
public sealed record Effect(string Name, params ParticleRecipe[] Parts)
{
    /// <summary>Makes an object for the world. It plays whenever it is switched on.</summary>
    public SceneObject InWorld() => new SceneObject(Name).With(Systems(playsAtOnce: true));

    /// <summary>Makes a widget that plays from its middle, between the widgets around it.</summary>
    public Widget OnCanvas(At place) => new Widget(place, Name).With(Systems(playsAtOnce: true));

    /// <summary>The particle systems for an object that exists already; a command to one of them is a command to all.</summary>
    public ParticleSystem[] Systems(bool playsAtOnce) =>
        Array.ConvertAll(Parts, part => new ParticleSystem(part) { PlaysAtOnce = playsAtOnce });

    /// <summary>Plays once at a place in the world, and leaves nothing behind.</summary>
    public void Play(Vector3 place, float scale = 1, SceneObject? parent = null)
    {
        var played = InWorld();
        played.Transform.LocalPosition = place;
        played.Transform.LocalScale = new(scale);
        RemoveWhenOver(played.Place(parent)).RunAlone();
    }

    /// <summary>Plays once in the middle of a widget, over all that is in it, and leaves nothing behind.</summary>
    public void PlayOver(Widget around) => RemoveWhenOver(OnCanvas(At.Fill()).Place(around)).RunAlone();

    /// <summary>Lets one that plays without end run out, and then removes it.</summary>
    public static void LetGo(SceneObject played)
    {
        played.Get<ParticleSystem>()!.Stop();
        RemoveWhenOver(played).RunAlone();
    }

    static async Task RemoveWhenOver(SceneObject played)
    {
        var systems = played.GetAllBelow<ParticleSystem>();
        await Wait.Until(() => !systems.Exists(system => system.IsAlive));
        played.Destroy();
    }
}
