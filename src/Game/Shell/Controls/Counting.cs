using Engine;

/// <summary>Numbers to be proud of run up while the player looks.</summary>
static class Counting
{
    const float Seconds = .5f;

    public static Tween CountTo(this Label label, int number, float seconds = Seconds)
    {
        label.Stop();
        label.Text = "0";
        return new Tween(label, seconds, null, share => label.Text = $"{(int)(number * share)}").Ease(Ease.OutCubic);
    }
}
