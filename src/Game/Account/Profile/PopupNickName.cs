using Design.Rules;
using Engine;
using KR315.gRPC.Velmo;
using Radu.Velmo.V1;

public sealed partial class PopupNickName
{
    const uint Server = 1;
    const float FOCUS_PANEL_Y_POS = 250, DEFOCUS_PANEL_Y_POS = 0, FOCUS_PANEL_DURATION = .3f, FocusDelay = .3f, DefocusDelay = .25f;

    /// <summary>A warning shakes its head.</summary>
    const float Shake = 12, ShakeStep = .05f;

    readonly OneAtATime answer = new();
    Sequence? _seq;

    public override void Show()
    {
        base.Show();
        goClose.Active = true;
        inputField.Text = PDManager.Data.Info.GetNickName();
        txtWarning.Text = "";
        Focus().RunAlone();
    }

    /// <summary>Until the next showing only a saved name leads out.</summary>
    public void SetCloseButtonOff() => goClose.Active = false;

    protected override void OnEnable()
    {
        inputField.Edited.Add(OnTyping, Life);
        inputField.Selected.Add(OnInputFieldFocus, Life);
        inputField.Deselected.Add(OnInputFieldDefocus, Life);
        inputField.Entered.Add(OnEnter, Life);
    }

    async Task Focus()
    {
        await Wait.EndOfFrame(Life);
        inputField.SelectAll();
    }

    void OnInputFieldFocus() => Slide(FOCUS_PANEL_Y_POS, FocusDelay);
    void OnInputFieldDefocus(string text) => Slide(DEFOCUS_PANEL_Y_POS, DefocusDelay);

    /// <summary>Makes room for a keyboard on the screen.</summary>
    void Slide(float y, float delay)
    {
        if (!Device.HasScreenKeyboard) return;
        _seq?.Stop();
        _seq = new(this);
        _seq.Pause(delay).Append(rtContent!.MoveLocalYTo(y, FOCUS_PANEL_DURATION).Ease(Ease.OutBack)).Real();
    }

    // ---- what is wrong with the name ------------------------------------------------------------------------------------

    /// <summary>Says at once what no name may have. That it is still too short can wait until the player has finished.</summary>
    void OnTyping(string text)
    {
        var result = LanguageManager.IsValidNickName(text);
        if (result == eNickNameValid.MinLength || CheckWarningState(result)) txtWarning.Text = "";
    }

    /// <summary>True when there is nothing to warn of.</summary>
    bool CheckWarningState(eNickNameValid result)
    {
        if (result == eNickNameValid.Valid) return true;
        Warn(result switch
        {
            eNickNameValid.ContainBadWord => "PopupProfile_NickName_Warning_BadWord".Localize(),
            eNickNameValid.ContainSpecialWord => "PopupProfile_NickName_Warning_SpecialWord".Localize(),
            eNickNameValid.MinLength => "PopupProfile_NickName_Warning_Too_Short".Localize(NicknameRules.MinLength),
            eNickNameValid.MaxLength => "PopupProfile_NickName_Warning_Too_Long".Localize(NicknameRules.MaxLength),
            _ => "PopupProfile_NickName_Warning_BlockedName".Localize(),
        });
        return false;
    }

    void Warn(string text)
    {
        if (txtWarning.Text == text) return;
        txtWarning.Text = text;
        Tweens.StopAll(txtWarning.Rect);
        var shake = new Sequence(txtWarning.Rect);
        foreach (float x in (float[])[Shake, 0, Shake, 0]) shake.Append(txtWarning.Rect.MoveLocalXTo(x, ShakeStep));
        shake.Real();
    }

    // ---- the server's word ----------------------------------------------------------------------------------------------

    void OnEnter() => ApplyNickName(); // with a name of its own: a script finds controls by what they call, and means the button
    void CheckNickName() => answer.Run(TryCheckNickName);
    void ApplyNickName() => answer.Run(TrySetNickName);

    async Task TryCheckNickName()
    {
        if (!IsUsable(out string name)) return;
        inputField.Select(); // whatever the answer, the player can type on
        var response = await GrpcManager.Instance.Player.CheckNicknameAsync(Server, name);
        if (response.IsError) WarnOf(response.Status);
        else PopupManager.ShowToast("PopupProfile_NickName_Free".Localize()).RunAlone();
    }

    async Task TrySetNickName()
    {
        if (!IsUsable(out string name)) return;
        var player = PDManager.Data.Info;
        var response = await GrpcManager.Instance.Player.PatchAsync(Server, GrpcManager.PlayerId, name);
        // The name is saved: it is the old one, or the answer of that time was lost.
        bool isSaved = response.Status?.Code == (uint)PlayerErrorCode.PlayerNicknameNotChanged;
        if (response.IsError && !isSaved)
        {
            WarnOf(response.Status);
            return;
        }
        player.SetNickName(name);
        PDManager.SaveImmediately();
        PopupManager.ShowToast("PopupProfile_NickName_Warning_Success".Localize()).RunAlone();
        Hide();
    }

    /// <summary>Whoever has to change the name can type on at once.</summary>
    bool IsUsable(out string name)
    {
        name = inputField.Text;
        txtWarning.Text = "";
        if (CheckWarningState(LanguageManager.IsValidNickName(name))) return true;
        inputField.Select();
        return false;
    }

    /// <summary>Nobody is kept in here when no server answers.</summary>
    void WarnOf(ResponseStatus? status)
    {
        bool isRefused = status?.Code == (uint)PlayerErrorCode.PlayerNicknameAlreadyExist;
        Warn(isRefused ? "PopupProfile_NickName_Warning_Duplicated".Localize() : PopupManager.WhyNoAnswer);
        if (isRefused) inputField.Select();
        else goClose.Active = true;
    }
}
