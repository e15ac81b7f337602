using Engine;

/// <summary>A button with three looks: it can be used, it can't, or there is no more to be had.</summary>
public sealed class UIConditionalButton : Component
{
    public enum eState { ENABLE, DISABLE, MAX }

    public SceneObject? goEnable, goDisable, goMax;
    public bool canClickWhenDisableState, canClickWhenMaxState;
    public IReadOnlyList<Label> txtValues = [];

    Colour[]? _originTextColors;

    public eState State { get; private set; } = eState.DISABLE;
    public Relay ClickEvent { get; } = new();

    public void SetState(bool isEnable, bool isMax = false)
    {
        State = isMax ? eState.MAX : isEnable ? eState.ENABLE : eState.DISABLE;
        if (goEnable != null) goEnable.Active = State == eState.ENABLE;
        if (goDisable != null) goDisable.Active = State == eState.DISABLE;
        if (goMax != null) goMax.Active = State == eState.MAX;
    }

    public void SetValueText(string str)
    {
        foreach (var text in txtValues) text.Text = str;
    }

    /// <summary>Gives the values another colour, or their own again.</summary>
    public void SetValueTextColor(bool isOn, Colour offColor)
    {
        _originTextColors ??= [.. txtValues.Select(text => text.Colour)];
        for (int i = 0; i < txtValues.Count; i++) txtValues[i].Colour = isOn ? _originTextColors[i] : offColor;
    }

    public void OnClick()
    {
        if (State == eState.DISABLE && !canClickWhenDisableState || State == eState.MAX && !canClickWhenMaxState) return;
        ClickEvent.Dispatch();
        SoundManager.PlayClick();
    }

    protected override void OnCreate() => Get<Button>()?.Clicked.Add(OnClick);
}
