using Engine;
using Zanth.Pattern;

/// <summary>Pictures for what the design tables name, and icons of props, taken of the toys themselves when they are first wanted.</summary>
public sealed partial class ResourceManager : SingletonBehaviour<ResourceManager>, IManager
{
    static readonly SpriteBundle[] listSpriteBundle = [new(eSpriteBundle.ITEM_ICON)];

    static readonly AnimatorBundle[] listAnimatorBundle =
    [
        new(eAnimatorBundle.ITEM, new Dictionary<string, AnimatorController> { ["Item_Gold"] = new(Spinning()) }),
    ];

    public override bool IsDontDestroy => true;
    public bool IsInitialized { get; private set; }

    public bool Initialize()
    {
        ManagerController.Inst.Add(this);
        return IsInitialized = true;
    }

    public void Dispose()
    {
        ManagerController.Inst.Remove(this);
        ClearPropSprite();
        IsInitialized = false;
    }

    /// <summary>Null for a kind without pictures.</summary>
    public static SpriteBundle? Get(eSpriteBundle type) => Array.Find(listSpriteBundle, bundle => bundle.BundleType == type);

    /// <inheritdoc cref="Get(eSpriteBundle)"/>
    public static AnimatorBundle? Get(eAnimatorBundle type) => Array.Find(listAnimatorBundle, bundle => bundle.BundleType == type);

    /// <summary>A coin turns over and over while it flies.</summary>
    static Clip Spinning()
    {
        const float turn = .7f;
        return new Clip("Spin", turn, loops: true)
        {
            new Track("", (coin, time) => coin.Transform.LocalScale = new(MathF.Cos(time / turn * MathF.Tau), 1, 1)),
        };
    }
}
