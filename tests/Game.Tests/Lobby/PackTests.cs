using Engine;
using Game.Tests.Stage;

namespace Game.Tests.Lobby;

/// <summary>The cabinet of packs.</summary>
public sealed class PackTests : StageTest
{
    [Theory]
    [InlineData(0, "WholeFood", "0/20", false)]
    [InlineData(20, "Fruits", "0/20", false)]
    [InlineData(47, "SweetHome", "7/25", true)]
    public void Only_shelves_in_sight_exist_and_the_current_one_is_among_them(int cleared, string current, string progress, bool canGoDown)
    {
        PDManager.Data.Stage.TrySetClearedStage(cleared);
        var page = UILobbyPack.Build(out var packs);
        new Widget(At.Fill(), "Lobby") { new Canvas(), page }.Place();
        packs.Show();
        Frames(2);
        var shelves = packs.loopGridView.Visible.Values.Select(cell => cell.Get<CellPack>()!).ToList();
        Assert.InRange(shelves.Count, 3, 5);
        Assert.InRange(packs.loopGridView.Object.Count(), 3, 5);
        var active = Assert.Single(shelves, shelf => shelf.gameObjects[(int)CellPack.PackStatus.ACTIVE].root.Active);
        Assert.Equal((progress, $"PropTheme_{current}".Localize()), (active.sliderGauge.Text, active.txtTitle[0].Text));
        Assert.Equal((true, canGoDown), (packs.goBtnMoveUp.Active, packs.goBtnMoveDown.Active));

        if (cleared > 0) // a finished one can be shaken
        {
            Tap("CellPack.OnClick");
            Frames(5);
            Assert.Contains(shelves, shelf => shelf.gameObjects[(int)CellPack.PackStatus.DONE].image.Transform.LocalAngles.Z != 0);
        }

        for (int i = 0; i < 14; i++)
        {
            if (packs.goBtnMoveUp.Active) Tap("UILobbyPack.OnClickMoveUp");
            Frames(30);
        }
        Assert.False(packs.goBtnMoveUp.Active);
        Assert.InRange(packs.loopGridView.Object.Count(), 3, 6);
    }
}
