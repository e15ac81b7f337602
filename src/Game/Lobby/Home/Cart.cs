using Engine;

namespace Dunnick.UI;

/// <summary>What the cart does; each name begins those of the tracks that belong to it.</summary>
public enum CartAnimationType { Cart_Eat, Cart_Touch }

public sealed partial class Cart
{
    /// <summary>Whether it is taking the toys of a stage away, or coming back from there.</summary>
    public bool IsClearAnimationRunning { get; private set; }

    /// <summary>The number is the same in every language.</summary>
    const string levelTextFormat = "Level {0}";

    int shownLevel;

    /// <summary>Shows a stage: its number, and in colour and word how hard it is.</summary>
    public void SetLevel(int level)
    {
        if (Facade.Spec.StageInfo.Get(level) is not { } stage) return;
        shownLevel = level;
        difficultyMeshRenderer.Material = handleDifficultyMeshRenderer.Material = difficultyMaterials[(int)stage.Difficulty];
        levelText.Text = string.Format(null, levelTextFormat, stage.DisplayStageId);
        difficultyText.Text = stage.Difficulty.Warning();
        difficultySign.Active = stage.Difficulty >= Difficulty.Hard;
    }

    /// <summary>The toys of the stage just won fall into the cart, which takes them away and comes back with the next stage.</summary>
    public async Task RunClearAnimationAsync(CancellationToken visit)
    {
        IsClearAnimationRunning = true;
        var toys = CartToys.Create(this, shownLevel);
        try
        {
            CartToys.Drop(toys);
            await Wait.Seconds(CartToys.FallSeconds, visit);
            Play(CartAnimationType.Cart_Eat);
            await Wait.Seconds(CartToys.LongestDelay + 1, visit);
        }
        finally
        {
            foreach (var toy in toys) toy.Destroy();
            if (!timelinePlayer.IsPlaying) IsClearAnimationRunning = false; // the next stage has begun before the cart drove off
        }
    }

    public void OnCartTouched()
    {
        if (IsClearAnimationRunning) return;
        Play(CartAnimationType.Cart_Touch);
        SoundManager.StopSFX("sfx_cart_touch");
        SoundManager.PlaySFX("sfx_cart_touch");
    }

    /// <summary>Whoever leaves in the middle finds the cart in its place again.</summary>
    protected override void OnDisable()
    {
        if (!timelinePlayer.IsPlaying) return;
        timelinePlayer.Play();
        timelinePlayer.Stop();
        IsClearAnimationRunning = false;
    }

    void Play(CartAnimationType type)
    {
        foreach (var other in Enum.GetValues<CartAnimationType>()) timelinePlayer.Mute($"{other}", other != type);
        timelinePlayer.Play();
    }

    /// <summary>Called by the animation.</summary>
    internal void OnAnimationTriggerFired(string triggerName)
    {
        if (triggerName == "CartOut") SetLevel(Facade.stage);
        if (triggerName == "CartAnimationEnd") IsClearAnimationRunning = false;
    }
}
