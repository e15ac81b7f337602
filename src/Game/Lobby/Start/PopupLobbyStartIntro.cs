public sealed partial class PopupLobbyStartIntro
{
    public override void Show()
    {
        base.Show();
        foreach (var (i, check) in goChecks.Index()) check.Active = i + 1 == WinningStreak.Length;
    }

    void OnClickStart() => PopupLobbyStart.StartFrom(this);
}
