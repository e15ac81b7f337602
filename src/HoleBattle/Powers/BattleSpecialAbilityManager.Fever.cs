using Engine;

namespace Dunnick.HoleBattle;

// Enough stars, and for a while nothing stops the hole: faster, larger, a magnet, and bombs do it no harm.
sealed partial class BattleSpecialAbilityManager
{
    /// <summary>Seconds after a fever in which bombs are still harmless.</summary>
    const float Tail = 2;

    int tails;

    public void StartFever(float duration)
    {
        FeverCount++;
        FeverTime += duration;
        Announce("FEVER!");
        SoundManager.PlaySFX("sfx_fever_start");
        fever.Start(duration, _ =>
        {
            tails++;
            (_hole.IsFever, _hole.IsInvincible, _hole.Look.IsFever) = (true, true, true);
            _hole.SpeedUpFever = Option(eOption.FEVER_SPEED_UP_RATE);
            Zoom(Option(eOption.FEVER_ZOOMOUT_MULT));
            return () =>
            {
                (_hole.IsFever, _hole.Look.IsFever) = (false, false);
                _hole.SpeedUpFever = 0;
                Zoom(1);
                CoolDown().RunAlone();
            };
        });
        if (Option(eOption.FEVER_SIZEUP_RADIUS) is > 0 and var up) StartSizeUp(up, duration);
        if (Option(eOption.FEVER_MAGNET_RANGE_RATE) is > 0 and var range)
        {
            StartMagnet(range, duration, Option(eOption.FEVER_MAGNET_POWER), Option(eOption.FEVER_MAGNET_DOWN_POWER));
            magnet.Hide(); // its rings would cover the fever's own glow
        }
    }

    void Zoom(float mult)
    {
        if (_hole.IsGone || !BattleCamera.Inst) return;
        BattleCamera.SetZoomMult(mult);
        _hole.UpdateSizeTween(SizeSeconds);
    }

    /// <summary>The last one to end takes the protection away.</summary>
    async Task CoolDown()
    {
        int mine = tails;
        await Wait.Seconds(Tail, _hole.Life);
        if (mine == tails && !_hole.IsFever) _hole.IsInvincible = false;
    }
}
