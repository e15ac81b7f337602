using Content.Icons;
using Content.Interface;
using Content.Scenery;
using Engine;

/// <summary>A kart with its driver, who wears the head of a player's picture.</summary>
sealed class Racer : Drawn
{
    public const float Size = 228;

    readonly Drawn head;

    public Racer(int lane, At place, int avatar) : base(RaceTrack.Racer(lane), place) =>
        Add(head = new(AvatarShelf.Driver(avatar), At.Centre(172, 172, -14, 68)));

    public void Wear(int avatar)
    {
        if (ArtCatalogue.Find(AvatarShelf.Driver(avatar)) is { } face) head.Picture.Art = face;
    }
}
