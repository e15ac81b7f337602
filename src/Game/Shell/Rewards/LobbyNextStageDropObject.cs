using System.Numerics;
using Engine;

/// <summary>An icon that tumbles from one place of the lobby to another and is gone.</summary>
public sealed class LobbyNextStageDropObject : Component
{
    const float Size = 120, FallSeconds = .5f, LeastTurn = .3f, LongestTurn = .5f;

    readonly Image imgIcon = new(catchesTouches: false) { KeepsAspect = true };

    [Template("UI/LobbyNextStageDropObject")]
    static SceneObject Build()
    {
        var drop = new LobbyNextStageDropObject();
        return new Widget(At.Centre(Size, Size), nameof(LobbyNextStageDropObject)) { drop, drop.imgIcon };
    }

    public void SetSprite(Art? sprite) => imgIcon.Art = sprite;

    /// <summary>Both places are seen from the middle of the screen.</summary>
    public void DropAndDespawn(Vector2 start, Vector2 end)
    {
        var place = (UIRect)Transform;
        place.AnchoredPosition = start;
        place.LocalAngles = new(0, 0, Dice.Float(-180, 180));
        place.TurnTo(Quaternion.Identity, Dice.Float(LeastTurn, LongestTurn)).Real().Until(Life);
        place.MoveLocalTo(new(end, 0), FallSeconds).Ease(Ease.InQuad).Real().Until(Life).Then(() =>
        {
            UIFxManager.Despawn(place);
            FeedBackManager.HapticLobbyClick();
        });
    }
}
