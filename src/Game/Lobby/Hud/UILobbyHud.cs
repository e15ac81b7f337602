using Engine;

public sealed partial class UILobbyHud
{
    const float Rest = .3f;

    UIHudBase[] _hudList = [];

    /// <summary>The button of this kind, or nothing.</summary>
    public T? GetHud<T>() where T : UIHudBase => _hudList.OfType<T>().FirstOrDefault();

    /// <summary>One after the other, the buttons show what the last stage has brought.</summary>
    public async Task ShowRewardSequence(CancellationToken visit)
    {
        var due = _hudList.Where(button => button.IsNeedSequence()).ToArray();
        foreach (var button in due) await button.ShowRewardSequence(visit);
        if (due.Length > 0) await Wait.RealSeconds(Rest, visit);
    }

    protected override void OnStart() => _hudList = [.. goHudRoot.GetAllBelow<UIHudBase>(includeInactive: true)];
}
