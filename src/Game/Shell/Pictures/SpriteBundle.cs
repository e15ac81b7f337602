using Content.Interface;
using Engine;

/// <summary>Kinds of pictures that design tables name.</summary>
public enum eSpriteBundle { NONE, ITEM_ICON }

/// <summary>The pictures of one kind, by the names in the design tables.</summary>
public sealed class SpriteBundle(eSpriteBundle bundleType)
{
    public eSpriteBundle BundleType => bundleType;

    public Art? GetSprite(string name) => ArtCatalogue.Find(name);
    public bool HasSprite(string name) => GetSprite(name) != null;
}
