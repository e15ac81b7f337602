using Engine;
using KR315.gRPC.Velmo;

public sealed partial class PopupLobbyDeleteAccount
{
    const float Way = 80, SlideTime = .2f;

    readonly OneAtATime answer = new();
    int _step;

    public override void Show()
    {
        base.Show();
        _step = 0;
        for (int i = 0; i < goSteps.Length; i++) Place(i, isShown: i == 0);
    }

    /// <summary>Each press but the last one only turns the page.</summary>
    void OnClickDelete()
    {
        if (_step < goSteps.Length - 1) Turn();
        else answer.Run(Delete);
    }

    void Turn()
    {
        Slide(_step, from: 0, to: -Way, opacity: 0);
        Slide(++_step, from: Way, to: 0, opacity: 1);
    }

    void Slide(int step, float from, float to, float opacity)
    {
        Place(step, isShown: true);
        var (page, group) = (goSteps[step], goSteps[step].Get<CanvasGroup>()!);
        page.Rect.LocalPosition = page.Rect.LocalPosition with { X = from };
        (group.Alpha, group.BlocksTouches) = (1 - opacity, opacity == 1);
        page.Rect.MoveLocalXTo(to, SlideTime).Ease(Ease.OutCubic).Real();
        group.FadeTo(opacity, SlideTime).Real().Then(() => page.Active = opacity == 1);
    }

    void Place(int step, bool isShown)
    {
        var (page, group) = (goSteps[step], goSteps[step].Get<CanvasGroup>()!);
        Tweens.StopAll(page.Rect);
        Tweens.StopAll(group);
        page.Active = isShown;
        page.Rect.LocalPosition = page.Rect.LocalPosition with { X = 0 };
        (group.Alpha, group.BlocksTouches) = (1, true);
    }

    /// <summary>The game ends with the account. When the server has not deleted it, the player hears why and can try again.</summary>
    static async Task Delete()
    {
        if (!await GrpcManager.Instance.DeleteAccount() && PopupManager.CheckNetwork())
            PopupManager.ShowToast("NetworkError_Desc".Localize()).RunAlone();
    }
}
