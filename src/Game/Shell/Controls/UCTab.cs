using Engine;

/// <summary>One tab of a <see cref="UCTabGroup"/>, on the object of its button.</summary>
public sealed class UCTab(int id) : Component
{
    bool _isSelect;

    /// <summary>How it looks when it is chosen, and when not.</summary>
    public SceneObject? goActive, goDeActive;

    /// <summary>A tap on the chosen tab does nothing.</summary>
    public bool isIgnoreSelectAgain { get; init; } = true;

    public int Id => id;
    public Relay<int> OnTabClickEvent { get; } = new();

    public void SetSelect(bool isSelect)
    {
        _isSelect = isSelect;
        if (goActive != null) goActive.Active = isSelect;
        if (goDeActive != null) goDeActive.Active = !isSelect;
    }

    protected override void OnCreate() => Get<Button>()?.Clicked.Add(Click);

    void Click()
    {
        if (_isSelect && isIgnoreSelectAgain) return;
        SetSelect(!_isSelect);
        OnTabClickEvent.Dispatch(id);
    }
}
