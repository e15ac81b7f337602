using Dunnick.InGame;
using Engine;

/// <summary>Goes into a stage without passing the lobby.</summary>
static class StraightToStage
{
    /// <summary>From behind a closed cover.</summary>
    public static async Task Open(int stage)
    {
        await StageShowcase.Play(stage);
        Facade.CurrentScreenFadeInOut.OrNull()?.FadeIn(Colour.Black);
    }
}
