using Content.Interface;
using Engine;

/// <summary>
/// What every popup is: it opens and closes in its own way, closes on the back key unless told otherwise, and sleeps between two showings.
/// Its class sits on the root of its template; <see cref="PopupSample"/> shows how one is written.
/// </summary>
public abstract class PopupBase : Component
{
    public enum eAnimType { None, Fade, Bubble, Slide_Bounce, Animator, Slide_Cubic, FullScreen_Bubble }

    public enum ePopupEscapeType
    {
        /// <summary>The back key closes it, and so does a tap beside its panel.</summary>
        CAN_ESCAPE,

        /// <summary>While it is in front the back key does nothing, also for what lies below.</summary>
        BLOCK_ESCAPE,

        /// <summary>The back key does not know it.</summary>
        IGNORE,
    }

    /// <summary>Closing is quicker than opening: who closes a window wants to go on.</summary>
    const float ClosingShare = .7f;

    /// <summary>A panel is a solid thing: from its first picture on nothing shines through it, and it fades only in its last moment.</summary>
    const float PanelFrom = .6f, PanelTo = .85f, PanelFade = .06f;

    /// <summary>Set by <see cref="PopupManager"/>, which makes it.</summary>
    public ePopupType popupType = ePopupType.NONE;

    // ---- set by its template ------------------------------------------------------------------------------------------

    /// <summary>The panel that grows or slides. Left open, it is the window of the popup, or else the last thing in it.</summary>
    public UIRect? rtContent;

    public float duration = Kit.PopupIn;
    public ePopupEscapeType closeByEscapeType;
    public eAnimType animType = eAnimType.Bubble;
    public Animator? animator;
    public string animatorCloseMessage = "Close";
    public string animatorOpenMessage = "Open";

    /// <summary>Comes and goes without a sound.</summary>
    public bool isSilent;

    /// <summary>Keeps the order of its template.</summary>
    public bool isFixStackLayer;

    /// <summary>Later popups don't have to stand above it.</summary>
    public bool isIgnoreStackLayer;

    // -------------------------------------------------------------------------------------------------------------------

    CanvasGroup canvasGroup = null!, veil = null!;
    Sequence? _tween;
    bool _isHiding, isDestroyed;
    readonly Relay _instantCloseAction = new();

    public ePopupType PopupType => popupType;
    public ePopupEscapeType CloseByEscapeType => closeByEscapeType;
    internal Canvas Canvas => Get<Canvas>()!;

    /// <summary>Opens it, also when it is open or closing. The caller fills it afterwards.</summary>
    public virtual void Show()
    {
        canvasGroup.Interactable = true;
        _isHiding = false;
        StopMoving();
        PlayOpening();
        if (closeByEscapeType == ePopupEscapeType.CAN_ESCAPE) InputManager.AddEscapeStack(Object, Hide);
        Log.Info($"Show :: {popupType}");
        if (!isSilent) SoundManager.PlaySFX("sfx_popup");
    }

    public virtual void Hide()
    {
        PopupManager.HidePopupData(this);
        if (!isSilent) SoundManager.PlaySFX("sfx_close");
    }

    /// <summary>The closing itself, after the popup has left the stack; only <see cref="PopupManager"/> asks for it.</summary>
    public virtual void HideAnim()
    {
        if (_isHiding) return;
        canvasGroup.Interactable = false;
        _isHiding = true;
        StopMoving();
        PlayClosing();
        if (closeByEscapeType == ePopupEscapeType.CAN_ESCAPE) InputManager.RemoveEscapeStack(Object);
        RunInstantCloseActions();
        Log.Info($"Hide :: {popupType}");
    }

    /// <summary>Called at the end of each movement of the opening.</summary>
    public virtual void ShowComplete() { }

    /// <summary>Called at the end of each movement of the closing.</summary>
    public virtual void HideComplete()
    {
        if (isDestroyed) return;
        canvasGroup.BlocksTouches = true;
        Object.Active = false;
    }

    /// <summary>Runs once, when the next closing begins or the popup vanishes, whichever comes first.</summary>
    public void AddInstantCloseAction(Action action) => _instantCloseAction.Add(action);

    /// <summary>
    /// So long nobody can have seen what has just come up, let alone answered it: it may lie below a finger that still plays. On a slow machine taps of
    /// that time may come later. Those that follow are meant, however quickly.
    /// </summary>
    protected async Task Unseen()
    {
        await Wait.RealSeconds(.8f, Life);
        double seen = Time.Real;
        await Wait.While(() => Touches.AreLate(seen), Life);
    }

    protected override void OnCreate()
    {
        canvasGroup = Get<CanvasGroup>() ?? Object.Add<CanvasGroup>();
        canvasGroup.ComesWhole = true;
        rtContent ??= (Object.FirstOrDefault(part => part is Window) ?? Object.LastOrDefault())?.Transform as UIRect;
        veil = (Object as Popup)?.VeilGroup ?? canvasGroup;
        if (closeByEscapeType == ePopupEscapeType.CAN_ESCAPE && Object is Popup popup) popup.Veil.Add(new PopupBackPanel());
        if (animType is eAnimType.Slide_Bounce or eAnimType.Slide_Cubic) Object.Add(new Image(Colour.Clear)); // what it is about to cover answers no more
    }

    protected override void OnDisable()
    {
        _isHiding = false;
        RunInstantCloseActions();
        PopupManager.RemoveStack(popupType);
    }

    protected override void OnDestroy()
    {
        isDestroyed = true;
        _instantCloseAction.RemoveAll();
    }

    void RunInstantCloseActions()
    {
        _instantCloseAction.Dispatch();
        _instantCloseAction.RemoveAll();
    }

    // ---- the ways to open and close; the game's pauses don't stop them ------------------------------------------------

    void StopMoving()
    {
        Tweens.StopAll(canvasGroup);
        Tweens.StopAll(veil);
        if (rtContent) Tweens.StopAll(rtContent);
    }

    void PlayOpening()
    {
        Object.Active = true;
        switch (animType)
        {
            case eAnimType.Fade:
                canvasGroup.Alpha = 1;
                FadeIn(veil);
                break;
            case eAnimType.Bubble:
                canvasGroup.Alpha = 1;
                FadeIn(veil);
                GrowFrom(PanelFrom);
                PopUpParts();
                break;
            case eAnimType.Slide_Bounce: SlideIn(Ease.OutBack); break;
            case eAnimType.Slide_Cubic: SlideIn(Ease.OutCubic); break;
            case eAnimType.Animator: Trigger(animatorOpenMessage, ShowComplete); break;
            case eAnimType.FullScreen_Bubble: GrowFrom(1.1f); break;
        }
    }

    void PlayClosing()
    {
        switch (animType)
        {
            case eAnimType.Fade: Unveil(); break;
            case eAnimType.Bubble:
                Unveil();
                rtContent!.ScaleTo(PanelTo, duration * ClosingShare).Ease(Ease.InCubic).Real().Then(HideComplete);
                break;
            case eAnimType.Slide_Bounce or eAnimType.Slide_Cubic:
                FadeOut(canvasGroup);
                rtContent!.MoveLocalYTo(-rtContent!.Height, duration).Ease(Ease.OutCubic).Real().Then(HideComplete);
                break;
            case eAnimType.Animator: Trigger(animatorCloseMessage, HideComplete); break;
            case eAnimType.FullScreen_Bubble:
                HideComplete();
                Object.Active = false;
                break;
            default: Object.Active = false; break;
        }
    }

    void FadeIn(CanvasGroup what)
    {
        canvasGroup.BlocksTouches = true;
        what.Alpha = 0;
        what.FadeTo(1, duration).Real().Then(ShowComplete);
    }

    /// <summary>What stands on the veil stays solid until its last moment. Without a veil the whole page fades.</summary>
    void Unveil()
    {
        FadeOut(veil);
        if (veil != canvasGroup) canvasGroup.FadeTo(0, PanelFade).Delay(duration * ClosingShare - PanelFade).Real();
    }

    void FadeOut(CanvasGroup what) => what.FadeTo(0, duration * ClosingShare).Ease(Ease.InCubic).Real().Then(HideComplete);

    void GrowFrom(float size)
    {
        rtContent!.LocalScale = new(size, size, size);
        rtContent.ScaleTo(1, duration).Ease(Ease.OutBack).Real().Then(ShowComplete);
    }

    /// <summary>What stands on a panel, one below the other, also comes so.</summary>
    void PopUpParts()
    {
        float delay = 0;
        if (rtContent!.Object.Get<Column>() == null) return;
        foreach (var part in rtContent.Object)
            if (part.Active && part.Get<LayoutItem>() is not { IsIgnored: true }) PopUpPart(part, delay += Kit.ContentStep);
    }

    /// <summary>Shows a part of the popup, now or in a moment.</summary>
    protected static void PopUpPart(SceneObject part, float delay = 0)
    {
        part.Active = true;
        Tweens.StopAll(part.Transform);
        part.Transform.LocalScale = new(Kit.ContentFrom);
        part.Transform.ScaleTo(1, Kit.ContentIn).Delay(delay).Ease(Ease.OutBack).Real();
    }

    void SlideIn(Func<float, float> ease)
    {
        FadeIn(canvasGroup);
        Layout.Rebuild(rtContent!); // a new panel has no height yet
        rtContent!.AnchoredPosition = rtContent.AnchoredPosition with { Y = -rtContent.Height };
        rtContent.MoveLocalYTo(0, duration).Ease(ease).Real().Then(ShowComplete);
    }

    void Trigger(string message, Action complete)
    {
        _tween?.Stop();
        animator!.Object.Active = true;
        animator.SetTrigger(message);
        _tween = new(this);
        _tween.Pause(duration).Real().Then(complete);
    }
}
