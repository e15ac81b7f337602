using Content.Interface;
using Content.Scenery;
using Engine;

/// <summary>A picture over the whole screen that hides the change of a scene. The game's pauses don't stop it.</summary>
public sealed class ScreenFadeInOut : Component
{
    public enum eType { FRONT, BACK, MID, LOADING }

    public const float FADE_TIME = .5f, FADE_DELAY = 0;

    const int Order = 24_000;

    /// <summary>The blind ends in an awning, which hangs below the screen while it is closed.</summary>
    const float Hem = 90 + Stall.Drop, HemShadow = 50;

    /// <summary>A covering stands for a moment before it opens, so that what happens behind it is done.</summary>
    const float Settling = .01f;

    /// <summary>Seconds that it stays closed for what is still being painted behind it.</summary>
    const float Patience = 1;

    /// <summary>Seconds in which toys that are painted late come to light on the falling cloth.</summary>
    const float Appearing = .2f;

    /// <summary>The picture never stands still, however long the next scene takes. It is always large enough to hide its own edges.</summary>
    static readonly Clip sway = new("Sway", 4, loops: true)
    {
        Track.Scale("", (0, 1.05f), (2, 1.12f), (4, 1.05f)), Track.Turn("", (0, 0), (1, 1.2f), (3, -1.2f), (4, 0)),
    };

    Sequence? _sequence;
    Widget? blind;
    Colour colour;

    public required eType type { get; init; }
    public readonly CanvasGroup canvasGroup = new();
    public Image bgScreenUI = null!;
    public Widget goLockPanel = null!;

    /// <summary>One of them is seen, a different one each time.</summary>
    public IReadOnlyList<Widget> randomBgs = [];
    public Widget? competitionBg;

    IEnumerable<Widget> Pictures => competitionBg == null ? randomBgs : randomBgs.Append(competitionBg);

    /// <summary>A running competition has a picture of its own; its manager says so here.</summary>
    public static Func<bool>? IsCompetitionInProgress { get; set; }

    static ScreenFadeInOut() => StaticState.OnReset(() => IsCompetitionInProgress = null);

    /// <summary>Covers the screen, or is about to.</summary>
    public bool IsShown { get; private set; }

    /// <summary>Nothing behind it can be seen.</summary>
    public bool IsClosed => IsCovering && canvasGroup.Alpha >= 1;

    /// <summary>Something of it is still seen.</summary>
    public bool IsCovering => bgScreenUI.Object.Active;

    public static SceneObject Build(eType type)
    {
        var cover = new ScreenFadeInOut { type = type };
        var screen = new Widget(At.Fill(), "Screen") { (cover.bgScreenUI = new Image(Colour.Clear)) };
        if (type == eType.LOADING) screen.Add(cover.Blind());
        else screen.Add(cover.canvasGroup);
        // The title picture and the lobby stand before the same house: it stays while one makes room for the other.
        if (type == eType.FRONT)
        {
            cover.randomBgs = [new Drawn(Backdrops.Lobby, At.Centre(1080, 2640)) { Active = false }];
            screen.Add(cover.randomBgs[0]);
        }
        return new Widget(At.Fill(), $"Cover {type}")
        {
            new Canvas { Order = Order }, cover, screen, (cover.goLockPanel = new Widget(At.Fill(), "Lock") { new Image(Colour.Clear) }),
        };
    }

    /// <summary>Toys on a cloth with an awning for its hem. The group fades nothing here: the blind moves as it fades.</summary>
    Widget Blind()
    {
        randomBgs = [.. Enumerable.Range(1, Backdrops.CoverCount).Select(number => Full(Backdrops.Cover(number)))];
        competitionBg = Full(Backdrops.Crossing);
        var cloth = new Widget(At.Fill(), "Cloth") { new Image(Colour.Rgb(0x6A49C4), catchesTouches: false), new Mask() };
        foreach (var picture in Pictures) cloth.Add(picture);
        blind = new(At.Fill(), "Blind") { new Drawn(Stall.Awning(Tone.Red), At.Bottom(1080, Stall.High, -Hem)), cloth };
        return new(At.Fill(), "Window") { new Widget(At.Fill(), "Fade") { canvasGroup }, blind };

        static Widget Full(string picture) =>
            new Drawn(picture, At.Centre(1080, 2640)) { Active = false }.With(new Animator(new AnimatorController(sway)) { IsReal = true });
    }

    /// <summary>Covers the screen; the action comes when nothing can be seen any more.</summary>
    public void FadeOut(Colour color, Action? action = null, float duration = FADE_TIME)
    {
        if (!IsCovering) // one that is still opening comes back from where it is
        {
            ChooseBackground();
            canvasGroup.Alpha = 0;
        }
        Begin(color, isShown: true);
        if (duration <= 0)
        {
            canvasGroup.Alpha = 1;
            action?.Invoke();
            return;
        }
        _sequence!.Append(canvasGroup.FadeTo(1, duration)).Call(() => action?.Invoke()).Real();
    }

    /// <summary>Uncovers the screen; the action comes just before.</summary>
    public void FadeIn(Colour color, Action? action = null, float duration = FADE_TIME, float delay = FADE_DELAY)
    {
        Begin(color, isShown: false);
        var prelude = _sequence!;
        prelude.Pause(Settling).Call(() => action?.Invoke()).Pause(delay).Call(() => Open().RunAlone()).Real();

        async Task Open()
        {
            double latest = Time.Real + Patience;
            await Wait.Until(() => Image.AllPainted || Time.Real > latest, Life);
            if (_sequence != prelude) return; // it is needed again
            _sequence = new(this);
            _ = _sequence.Append(canvasGroup.FadeTo(0, duration)).Call(() => bgScreenUI.Object.Active = false).Real();
        }
    }

    public void FadeOutIn(Colour color, Action? action, float durationOut = FADE_TIME, float durationIn = FADE_TIME) =>
        FadeOut(color, () =>
        {
            action?.Invoke();
            FadeIn(color, null, durationIn);
        }, durationOut);

    /// <summary>Takes it away at once.</summary>
    public void Reset()
    {
        _sequence?.Stop();
        bgScreenUI.Object.Active = false;
        canvasGroup.Alpha = 1;
    }

    public void SetCanvasGroupAlpha(float alpha) => canvasGroup.Alpha = alpha;
    public void SetActiveLockPanel(bool isActive) => goLockPanel.Active = isActive;

    protected override void OnCreate()
    {
        bgScreenUI.Object.Active = goLockPanel.Active = false;
        switch (type)
        {
            case eType.FRONT: Facade.ScreenFadeInOutFront = this; break;
            case eType.BACK: Facade.ScreenFadeInOutBack = this; break;
            case eType.MID: Facade.ScreenFadeInOutMid = this; break;
            case eType.LOADING: Facade.ScreenFadeInOutLoading = this; break;
        }
    }

    void Begin(Colour color, bool isShown)
    {
        _sequence?.Stop();
        _sequence = new(this);
        IsShown = isShown;
        colour = color;
        bgScreenUI.Object.Active = true;
        Draw();
    }

    protected override void OnLateUpdate()
    {
        if (IsCovering) Draw();
    }

    /// <summary>The toys between two places don't fade: they come down like the blind of a stall, as far as the fade has gone.</summary>
    void Draw()
    {
        var image = Pictures.FirstOrDefault(picture => picture.Active)?.Get<Image>();
        if (blind == null)
        {
            // The colour stands in for a picture that isn't there yet. Behind one it would only darken it while both fade.
            bgScreenUI.Colour = image is { IsPainted: true } ? Colour.Clear : colour;
            return;
        }
        float open = 1 - canvasGroup.Alpha;
        blind.Rect.AnchoredPosition = new(0, open * open * open * (Canvas.FullSize.Y + Hem + HemShadow));
        if (image == null) return;
        image.Prepare();
        image.Alpha = image.IsPainted ? Math.Min(1, image.Alpha + Time.RealDelta / Appearing) : 0;
    }

    void ChooseBackground()
    {
        bool isCompetition = competitionBg != null && IsCompetitionInProgress?.Invoke() == true;
        competitionBg?.Active = isCompetition;
        Widget[] others = [.. randomBgs.Where(picture => !picture.Active)];
        if (others.Length == 0) return; // a single one is always seen
        var chosen = isCompetition ? null : others[Dice.Int(0, others.Length)];
        foreach (var picture in randomBgs) picture.Active = picture == chosen;
    }
}
