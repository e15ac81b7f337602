/*
 * Registers one template maker per catalogue entry, under the address by which PropDatabase loads
 * it. Make does the costly work once per template: it waits for the model, builds mesh and skin,
 * and measures the size for the rack. Build then runs for each prop made from the template and
 * only assembles objects around those shared results.
 */
using System.Numerics;
using Content.Modelling;
using Content.Props;
using Content.Sound;
using Dunnick.InGame.Prop;
using Engine;
using static Dunnick.InGame.StageLayout;

/// <summary>Makes a template of every prop model, when a stage first needs it and on a worker thread.</summary>
static class PropTemplates
{
    public static void Register(PropWorkshop workshop)
    {
        foreach (var kind in PropCatalogue.All)
            Assets.Register(AddressableKeyMapping.ParseToPropAddress((PropType)kind.Number), () => Make(kind, workshop), onWorker: true);
    }

    static Template Make(PropKind kind, PropWorkshop workshop)
    {
        // Blocks until the model is ready, which is bearable because Register asks for a worker
        // thread.
        var model = workshop.Get(kind.Number).GetAwaiter().GetResult();
        var mesh = new Mesh(model.ToMeshData());
        float size = SizeInSlot(model.Plain.Positions, Angles.ToRotation(kind.Pose.Facing(CameraLean)));
        var skin = new Skin(model.Plain.Positions, model.Plain.Triangles);
        // Mesh, skin and size are shared by all copies, but each copy gets a collider of its own.
        return new(kind.Name, () => Build(kind, mesh, ToCollider(model.Body, skin), size));
    }

    static SceneObject Build(PropKind kind, Mesh mesh, Collider collider, float sizeInSlot)
    {
        var renderer = new MeshRenderer { Mesh = mesh };
        var picture = new SceneObject("Picture") { renderer };
        var pose = kind.Pose.Facing(CameraLean);
        // Starts disabled: setting IsUp wakes it, and it disables itself once the picture is down
        // again.
        var lift = new Lift(picture.Transform, Angles.ToRotation(pose)) { Enabled = false };
        var body = new Body { Mass = kind.Mass, AngularDamping = 3f };
        var prop = new SceneObject(kind.Name) { collider, body, picture, lift };
        prop.Add(new InGameNormalProp
        {
            propRenderer = renderer, propRigidbody = body, propCollider = collider, PropType = (PropType)kind.Number,
            scaleTransform = picture.Transform, lift = lift, touchSound = kind.Touch.SoundId(),
            TargetRotation = pose, targetScale = sizeInSlot,
        });
        // Comes after the children are added, so that the picture gets the layer too.
        prop.SetLayerOfBranch(Layers.Number("Prop"));
        return prop;
    }

    static Collider ToCollider(ColliderFit fit, Skin skin)
    {
        // Round shapes stand along Y unless turned: 90 degrees about Z lays them along X, about X
        // along Z.
        var along = fit.Axis switch { 0 => Angles.ToRotation(0, 0, 90), 2 => Angles.ToRotation(90, 0, 0), _ => Quaternion.Identity };
        float length = fit.Size[fit.Axis], width = fit.Size[(fit.Axis + 1) % 3];
        // A capsule's round ends take up one width together: length 3 and width 1 give radius .5
        // and a middle of 2. The floor of .01 keeps that middle positive when length hardly
        // exceeds width.
        return fit.Kind switch
        {
            ColliderKind.Sphere => new SphereCollider(width / 2) { Centre = fit.Centre, Material = Facade.PhysicsMaterial, Skin = skin },
            ColliderKind.Capsule => new CapsuleCollider(width / 2, MathF.Max(length - width, .01f)) { Centre = fit.Centre, Turn = along, Material = Facade.PhysicsMaterial, Skin = skin },
            ColliderKind.Cylinder => new CylinderCollider(width / 2, length) { Centre = fit.Centre, Turn = along, Material = Facade.PhysicsMaterial, Skin = skin },
            ColliderKind.Box => new BoxCollider(fit.Size) { Centre = fit.Centre, Material = Facade.PhysicsMaterial, Skin = skin },
            _ => new HullCollider(fit.Points) { Material = Facade.PhysicsMaterial, Skin = skin },
        };
    }

    /// <summary>Every prop fills its slot equally, as the player sees it.</summary>
    static float SizeInSlot(Vector3[] corners, Quaternion pose)
    {
        const float room = 1.34f;
        Vector2 least = new(float.MaxValue), most = new(float.MinValue);
        // Height on the screen mixes Y and Z by the camera's lean: at 90 degrees only Y would
        // count, at 0 only Z.
        var (sin, cos) = MathF.SinCos(CameraLean * MathF.PI / 180);
        foreach (var corner in corners)
        {
            var seen = Vector3.Transform(corner, pose);
            var at = new Vector2(seen.X, seen.Y * sin + seen.Z * cos);
            (least, most) = (Vector2.Min(least, at), Vector2.Max(most, at));
        }
        // The longer side decides, so nothing sticks out: 2 wide and 1 high gives 1.34 / 2 = .67.
        return room / MathF.Max(most.X - least.X, most.Y - least.Y);
    }
}
