/*
 * Adds time to the stage's limit when launched and sends tokens flying from where it lies; a click
 * also plays its own sound.
 */
using Dunnick.InGame.Effects;
using Engine;

namespace Dunnick.InGame.Prop;

/// <summary>A sandglass in the heap: more time.</summary>
public sealed class InGameSandglassProp(PropParts parts) : InGameBoosterProp(parts)
{
    const double UsualSeconds = 5;

    protected override void OnClick()
    {
        base.OnClick();
        SoundManager.PlaySFX("sfx_ingame_item_timer");
    }

    protected override void Launch()
    {
        _context.AddLimitTime((float)Facade.Spec.GetOption(eOption.SPEICAL_PROP_STOPWATCH_DURATION, UsualSeconds));
        // Not awaited: Launch returns while the tokens still fly.
        TimeTokens.Fly(_context, Transform.Position).RunAlone();
    }
}
