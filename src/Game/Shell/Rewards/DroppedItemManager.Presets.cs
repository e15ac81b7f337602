using System.Numerics;
using Engine;

// The batches that the game uses: light ones by the size of their icons, a swinging one, and a heavy one for large prizes.
public sealed partial class DroppedItemManager
{
    const int MostLightIcons = 10;
    const float Small = 1, Medium = 1.7f, Big = 2.5f;
    const float Beside = 150;
    const float ItemDelay = .1f, PictureDelay = .4f;

    static readonly Batch
        swing = new() { Motion = eDroppedMotionType.SWING, StartScale = 1.3f, EndScale = 1.3f, MoveDuration = .6f },
        heavy = new()
        {
            Motion = eDroppedMotionType.FLOATING, StartScale = 2, ShowDelay = .8f, CreateEffect = ePoolUi.FX_ItemShow, DestroyEffect = ePoolUi.FX_ItemShow,
        };

    static Batch Light(float size, float showDelay) =>
        new() { Motion = eDroppedMotionType.FLOATING, StartScale = size, EndScale = size, ShowDelay = showDelay };

    public static List<DroppedItem> CreateFloatingLightSmall(
        eItem item, long amount, bool isShowText, Transform startTr, Transform? goalTr = null, Action? onComplete = null) =>
        Many(item, Light(Small, ItemDelay), amount, isShowText, startTr, goalTr, onComplete);

    public static List<DroppedItem> CreateFloatingLightSmall(
        Art? sprite, long amount, bool isShowText, Transform startTr, Transform? goalTr = null, Action? onComplete = null, AnimatorController? animation = null) =>
        Many(sprite, animation, Light(Small, PictureDelay), amount, isShowText, startTr, goalTr, onComplete);

    public static List<DroppedItem> CreateFloatingLightMedium(
        eItem item, long amount, bool isShowText, Transform startTr, Transform? goalTr = null, Action? onComplete = null) =>
        Many(item, Light(Medium, ItemDelay), amount, isShowText, startTr, goalTr, onComplete);

    public static List<DroppedItem> CreateFloatingLightMedium(
        Art? sprite, long amount, bool isShowText, Transform startTr, Transform? goalTr = null, Action? onComplete = null, AnimatorController? animation = null) =>
        Many(sprite, animation, Light(Medium, PictureDelay), amount, isShowText, startTr, goalTr, onComplete);

    public static List<DroppedItem> CreateFloatingLightBig(
        eItem item, long amount, bool isShowText, Transform startTr, Transform? goalTr = null, Action? onComplete = null) =>
        Many(item, Light(Big, ItemDelay), amount, isShowText, startTr, goalTr, onComplete);

    public static List<DroppedItem> CreateFloatingLightBig(
        Art? sprite, long amount, bool isShowText, Transform startTr, Transform? goalTr = null, Action? onComplete = null, AnimatorController? animation = null) =>
        Many(sprite, animation, Light(Big, PictureDelay), amount, isShowText, startTr, goalTr, onComplete);

    public static List<DroppedItem> CreateSwing(
        eItem item, long amount, bool isShowText, Transform startTr, Transform? goalTr = null, Action? onComplete = null) =>
        Many(item, swing, amount, isShowText, startTr, goalTr, onComplete);

    public static List<DroppedItem> CreateSwing(
        Art? sprite, long amount, bool isShowText, Transform startTr, Transform? goalTr = null, Action? onComplete = null, AnimatorController? animation = null) =>
        Many(sprite, animation, swing, amount, isShowText, startTr, goalTr, onComplete);

    /// <summary>One large icon. Gold bursts into small coins, and those fly: the list grows by them.</summary>
    public static List<DroppedItem> CreateFloatingHeavy(
        eItem item, long amount, bool isShowText, Transform startTr, Transform? goalTr = null, Action? onComplete = null, bool isTimeAmount = false)
    {
        long shown = isShowText ? amount : 0;
        if (item != eItem.GOLD)
            return CreateRaw(item, heavy with { Amount = shown, EndScale = 0, MoveDuration = .5f, IsTimeAmount = isTimeAmount }, startTr, goalTr, onComplete);
        List<DroppedItem> flying = [];
        flying.AddRange(CreateRaw(item, heavy with { Amount = shown, Motion = eDroppedMotionType.POP_DESTROY, EndScale = 2, ShowDelay = 1.5f, MoveDuration = 1 },
            startTr, goalTr, () => flying.AddRange(CreateFloatingLightSmall(item, amount, true, startTr, goalTr, onComplete))));
        return flying;
    }

    public static List<DroppedItem> CreateFloatingHeavy(
        Art? sprite, long amount, bool isShowText, Transform startTr, Transform? goalTr = null, Action? onComplete = null) =>
        CreateRaw(sprite, heavy with { Count = amount, Amount = isShowText ? amount : 0, MoveDuration = .4f }, startTr, goalTr, onComplete);

    /// <summary>Shows beside the start, where no icon comes by, how much it is in all.</summary>
    public static void CreateDamageText(Transform startTr, long amount)
    {
        if (CameraManager.MainCam is not { } camera) return;
        var place = camera.ToWorld(ToScreen(startTr) + new Vector2(Beside * Canvas.PixelsPerUnit, 0), 10);
        DamageTextManager.CreateDamageText(eDamageTextType.NORMAL, $"+{amount}", place, scale: 1.4f);
    }

    static List<DroppedItem> Many(
        eItem item, in Batch how, long amount, bool isShowText, Transform startTr, Transform? goalTr, Action? onComplete)
    {
        if (isShowText) CreateDamageText(startTr, amount);
        return CreateRaw(item, how with { Count = Math.Clamp(amount, 1, MostLightIcons) }, startTr, goalTr, onComplete);
    }

    static List<DroppedItem> Many(
        Art? sprite, AnimatorController? animation, in Batch how, long amount, bool isShowText, Transform startTr, Transform? goalTr, Action? onComplete)
    {
        if (isShowText) CreateDamageText(startTr, amount);
        return Create(sprite, animation, how with { Count = Math.Clamp(amount, 1, MostLightIcons) }, startTr, goalTr, onComplete);
    }
}
