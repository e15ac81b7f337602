using Content.Interface;
using Engine;

public sealed partial class StoreSheet
{
    const float RiseTime = .3f, SinkTime = .16f;

    readonly TaskCompletionSource<bool> answer = new();

    /// <summary>Asks over everything else whether the player pays.</summary>
    public static async Task<bool> Ask(Product product)
    {
        using var hold = ScreenLockManager.Hold(nameof(StoreSheet)); // the back key closes nothing behind it
        Scenes.Persistent.Add(Build(out var store));
        store.Fill(product);
        store.Rise();
        var waiting = LoadingManager.Inst.Get<Canvas>()!;
        waiting.IsVisible = false; // it's the player's turn
        try { return await store.answer.Task; }
        finally { waiting.IsVisible = true; }
    }

    void Fill(Product product)
    {
        txtPrice.Text = product.PriceText;
        if (Facade.Spec.ServerShop.All.FirstOrDefault(row => row.ProductId == product.StoreId)?.Id is not { } shopId) return;
        txtProduct.Text = $"ShopProductTitle_{shopId}".Localize();
        imgProduct.Art = ArtCatalogue.Find(ShopCardLook.PictureOf(shopId));
    }

    void Rise()
    {
        float goal = sheet.Transform.LocalPosition.Y;
        sheet.Rect.AnchoredPosition -= new System.Numerics.Vector2(0, sheet.Rect.Height);
        sheet.Transform.MoveLocalYTo(goal, RiseTime).Ease(Ease.OutCubic).Real();
    }

    protected override void OnUpdate()
    {
        if (Keys.Back && Get<CanvasGroup>()!.Interactable) Cancel();
    }

    void Pay() => Leave(isPaid: true);
    void Cancel() => Leave(isPaid: false);

    void Leave(bool isPaid)
    {
        Get<CanvasGroup>()!.Interactable = false;
        Tweens.StopAll(sheet.Transform);
        sheet.Transform.MoveLocalYTo(sheet.Transform.LocalPosition.Y - sheet.Rect.Height, SinkTime).Real().Then(() =>
        {
            answer.TrySetResult(isPaid);
            Object.Destroy();
        });
    }

    /// <summary>A restart of the game takes the sheet away: nobody has paid then.</summary>
    protected override void OnDestroy() => answer.TrySetResult(false);
}
