using System.Numerics;
using Content.Interface;
using Engine;

// How the list moves: cards grow in one after the other, leave when they are sold, and the others close up.
public sealed partial class ShopView
{
    const float Small = .92f, GrowSeconds = .22f, Step = .04f;
    const float Gone = .9f, CloseUpSeconds = .16f;
    const float AwningDrop = 40, AwningSeconds = .24f;
    const float ScrollSeconds = .4f;

    /// <summary>To where coins are sold: the player lacks some.</summary>
    public void LeadToCoins()
    {
        if (_specs.Find(spec => spec.prefab_name == nameof(ShopCard_Coin)) is not { } coins) return;
        var card = (UIRect)_dicCells[coins.id].Transform;
        scroll.ScrollTo(new(0, -card.AnchoredPosition.Y - card.Height / 2 - Stall.Beam - Stall.Drop - 50), ScrollSeconds);
    }

    /// <param name="stood">Where the cards were that are still there.</param>
    void Arrange(Dictionary<ShopProductViewCommon, Vector3> stood)
    {
        Layout.Rebuild(scroll.Content);
        int added = 0;
        foreach (var spec in _specs)
        {
            var card = _dicCells[spec.id];
            if (stood.TryGetValue(card, out var before)) CloseUp(card.Transform, before);
            else Grow(card, added++ * Step);
        }
    }

    static void CloseUp(Transform card, Vector3 before)
    {
        var place = card.LocalPosition;
        if (place == before) return;
        card.LocalPosition = before;
        card.MoveLocalTo(place, CloseUpSeconds).Real();
    }

    static void Grow(ShopProductViewCommon card, float delay)
    {
        card.Transform.LocalScale = new(Small);
        card.Get<CanvasGroup>()!.Alpha = 0;
        card.Transform.ScaleTo(1, GrowSeconds).Delay(delay).Ease(Ease.OutBack).Real();
        card.Get<CanvasGroup>()!.FadeTo(1, GrowSeconds).Delay(delay).Real();
    }

    /// <summary>A sold card fades at its place, while the others take that already.</summary>
    static void Leave(ShopProductViewCommon card)
    {
        card.UpdateView();
        card.Get<LayoutItem>()!.IsIgnored = true;
        Tweens.StopAll(card.Transform);
        card.Transform.ScaleTo(Gone, CloseUpSeconds).Real();
        card.Get<CanvasGroup>()!.FadeTo(0, CloseUpSeconds).Real().Then(() => Pool.Return(card.Object));
    }

    void DropAwning()
    {
        awning.Transform.LocalPosition = new(0, -AwningDrop, 0);
        awning.Transform.MoveLocalYTo(0, AwningSeconds).Ease(Ease.OutBack).Real();
    }
}
