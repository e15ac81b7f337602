using System.Numerics;
using Engine;

public sealed partial class PopupToast
{
    const float Unfolding = .2f, Reading = 2, Staying = 3;

    Run? _runNormal;
    Sequence? _seqNormal;

    /// <summary>Shows a line, in place of the one that may still be there.</summary>
    public void SetData(string message)
    {
        trNormal.Active = false;
        trNormal.Active = true;
        txtNormal.Text = message;
        trNormal.Rect.LocalScale = new(1, 0, 1);
        _seqNormal?.Stop();
        _seqNormal = new(this);
        _seqNormal.Append(trNormal.Rect.ScaleTo(1, Unfolding).Ease(Ease.OutBack)).Pause(Reading)
            .Append(trNormal.Rect.ScaleTo(new Vector3(1, 0, 1), Unfolding).Ease(Ease.InBack)).Real();
        Run.ClearRun(ref _runNormal);
        _runNormal = Run.After(Staying, () => ClearAndCheckRun(ref _runNormal));
    }

    /// <summary>Gives up a line's time on the screen, and hides the toast when no other line has any left.</summary>
    public void ClearAndCheckRun(ref Run? run)
    {
        Run.ClearRun(ref run);
        if (_runNormal == null) Hide();
    }

    protected override void OnEnable() => trNormal.Active = false;

    protected override void OnDisable()
    {
        base.OnDisable();
        trNormal.Active = false;
        Run.ClearRun(ref _runNormal);
    }
}
