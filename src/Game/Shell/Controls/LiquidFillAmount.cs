using Engine;

/// <summary>How high a liquid stands in its vessel, 0 to 1.</summary>
public sealed class LiquidFillAmount : Component
{
    float _fillAmount = .1f;

    public MeshRenderer? _renderer;

    public void SetFillAmount(float fillAmount)
    {
        _fillAmount = fillAmount;
        if (_renderer) _renderer.Fill = _fillAmount;
    }
}
