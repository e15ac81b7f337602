using Content.Interface;
using Engine;

/// <summary>What there is to win, on a light panel.</summary>
sealed class PrizePlate : Drawn
{
    public PrizePlate(out Label amount, At place) : base(Panels.Well, place)
    {
        Add(new Words("Challenge_Prize".Localize(), Kit.Body.At(40), At.Left(250, 60, 30)));
        Add(new Drawn("Item_Gold", At.Centre(96, 96, 14)));
        Add(new Words(out amount, Kit.Title.On(Tone.Yellow).At(56), At.Right(230, 80, 20)));
    }
}
