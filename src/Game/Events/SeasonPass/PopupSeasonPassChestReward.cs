public sealed partial class PopupSeasonPassChestReward
{
    int _chestGold;

    /// <summary>The coins count up while the chest trembles.</summary>
    public void SetData(int chestGold)
    {
        _chestGold = chestGold;
        ShowStep(isOpen: false);
        txtChestGold.CountTo(chestGold).Real();
    }

    /// <summary>The first tap opens the chest, the second goes on.</summary>
    void OnClickNextStep()
    {
        if (goStep2.Active)
        {
            Hide();
            return;
        }
        txtChestGold.Stop();
        txtChestGold.Text = $"{_chestGold}";
        ShowStep(isOpen: true);
        SoundManager.PlaySFX("sfx_rewards");
    }

    void ShowStep(bool isOpen) => (goStep1.Active, goStep2.Active) = (!isOpen, isOpen);
}
