using System.Numerics;
using Content.Icons;
using Content.Props;
using Engine;
using Zanth.Utils;

// Photographs of props: the toy alone before a parallel camera, on nothing, with the outline of all icons.
public sealed partial class ResourceManager
{
    const int Size = 256;
    const float Above = 10, Least = .01f, Usual = 1.5f;
    const string Layer = "CaptureProp";

    readonly Dictionary<PropType, Sprite> _dicPropTypeSprite = [];

    /// <summary>Where the templates of the props are; the stage knows.</summary>
    public static Func<PropType, Template?>? PropTemplate { get; set; }

    [Asset(nameof(UserConfig))]
    static UserConfig Config() => new() { Prop_캡쳐_거리_Default = 1.2f };

    /// <summary>The icon of a prop whose template is loaded; null when it has none or shows nothing.</summary>
    public static Sprite? GetPropSprite(PropType type) =>
        Inst is { } manager && (manager._dicPropTypeSprite.ContainsKey(type) || manager.SetPropSprite(type))
            ? manager._dicPropTypeSprite.GetValueOrDefault(type) : null;

    /// <summary>Takes the icon anew unless there is one; false when it can't be taken.</summary>
    public bool SetPropSprite(PropType type)
    {
        if (Capture(type) is not { } sprite)
        {
            Log.Error($"propSprite is null : {type}");
            return false;
        }
        if (!_dicPropTypeSprite.TryAdd(type, sprite)) Log.Warning($"propSprite already exists : {type}");
        return true;
    }

    public static void ClearPropSprite()
    {
        if (!IsInstantiated) return;
        foreach (var sprite in Inst._dicPropTypeSprite.Values) sprite.Texture.Dispose();
        Inst._dicPropTypeSprite.Clear();
    }

    static Sprite? Capture(PropType type)
    {
        if (PropTemplate?.Invoke(type)?.Build() is not { } prop || Utils.GetMeshRenderers(prop) is not [_, ..] parts) return null;
        var toy = new SceneObject("Capture");
        foreach (var part in parts) toy.Add(new SceneObject(part.Object.Name) { new MeshRenderer { Mesh = part.Mesh, Material = part.Material } });
        toy.SetLayerOfBranch(Layers.Number(Layer));
        using var target = new RenderTexture(Size, Size, smooth: true);
        var camera = new Camera { Target = target, Background = Colour.Clear, Mask = Layers.Mask(Layer), Enabled = false, Lighting = new() { ShadowReach = 0 } };
        var eye = new SceneObject("Eye") { camera };
        eye.Transform.LocalAngles = new(90, 0, 0);
        var studio = new SceneObject("Studio") { eye, toy }.Place();
        try
        {
            var plain = BoundsOf(toy);
            toy.Transform.LocalAngles = PropCatalogue.Get((int)type).Pose.Facing();
            SetCaptureCamera(camera, plain, BoundsOf(toy), ePropCapturePosType.DEFAULT);
            camera.Draw();
            using var photograph = target.Read();
            using var outlined = IconPainter.Outlined(SkiaSharp.SKBitmap.FromImage(photograph), Size * IconPainter.Line);
            using var picture = SkiaSharp.SKImage.FromBitmap(outlined);
            return new Texture(picture);
        }
        finally { studio.DestroyNow(); }
    }

    /// <summary>Stands straight above the toy and takes in all of it, however it is turned.</summary>
    public static void SetCaptureCamera(Camera camera, Bounds bounds, Bounds turned, ePropCapturePosType from)
    {
        float reach = MathF.Max(Largest(bounds), Largest(turned));
        camera.OrthographicSize = (reach < Least ? Usual : reach) * Distance(from);
        camera.Transform.Position = turned.Centre + Vector3.UnitY * Above;

        static float Largest(Bounds box) => MathF.Max(MathF.Max(box.Size.X, box.Size.Y), box.Size.Z) / 2;
    }

    static float Distance(ePropCapturePosType from) => from switch
    {
        ePropCapturePosType.TOP => UserConfig.Inst.PropCaptureDistanceTop,
        ePropCapturePosType.FRONT or >= ePropCapturePosType.FRONT_LEFT_90 => UserConfig.Inst.PropCaptureDistanceFront,
        _ => UserConfig.Inst.PropCaptureDistanceDefault,
    };

    static Bounds BoundsOf(SceneObject toy) => Utils.GetMeshRenderers(toy).Select(part => part.Bounds).Aggregate((all, one) => all.Join(one));
}
