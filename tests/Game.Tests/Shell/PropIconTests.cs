using Content.Props;
using Engine;
using Game.Tests.Stage;

namespace Game.Tests.Shell;

public class PropIconTests : StageTest
{
    [Fact]
    public async Task An_icon_is_taken_once_and_only_of_what_is_loaded()
    {
        Facade.PropDB.UnloadAllProps();
        ResourceManager.ClearPropSprite();
        Assert.Null(ResourceManager.GetPropSprite(PropType.P1_Duck_Yellow_M));
        Assert.Contains(Errors, entry => entry.Message == "propSprite is null : P1_Duck_Yellow_M");
        var loading = Facade.PropDB.PreloadProps([PropType.P1_Duck_Yellow_M]);
        FramesUntil(() => loading.IsCompleted, 10);
        await loading;
        int objects = Scenes.FindAll<Transform>(includeInactive: true).Count;
        var icon = ResourceManager.GetPropSprite(PropType.P1_Duck_Yellow_M);
        Assert.NotNull(icon);
        Assert.Same(icon, ResourceManager.GetPropSprite(PropType.P1_Duck_Yellow_M));
        Assert.Equal(objects, Scenes.FindAll<Transform>(includeInactive: true).Count);
        ResourceManager.ClearPropSprite();
        Assert.NotSame(icon, ResourceManager.GetPropSprite(PropType.P1_Duck_Yellow_M));
    }

    [Fact]
    public void Toys_have_the_same_numbers_and_names_in_the_toy_box_and_in_the_tables() => Assert.Equal(
        Enum.GetValues<PropType>().Where(type => type.ToString()[0] == 'P' && type != PropType.P9999_Error).Select(type => ((int)type, $"{type}")).Order(),
        PropCatalogue.All.Where(kind => kind.Name[0] == 'P').Select(kind => (kind.Number, kind.Name)).Order());

    [Fact]
    public void The_camera_takes_in_the_whole_toy_however_it_is_turned()
    {
        var camera = new Camera();
        new SceneObject("Eye") { camera }.Place();
        Bounds flat = new(new(-1, 0, -1), new(1, 1, 1)), upright = new(new(-.5f, 0, -.5f), new(.5f, 6, .5f));
        ResourceManager.SetCaptureCamera(camera, flat, upright, ePropCapturePosType.DEFAULT);
        Assert.Equal(3 * 1.2f, camera.OrthographicSize);
        ResourceManager.SetCaptureCamera(camera, default, default, ePropCapturePosType.TOP);
        Assert.Equal(1.5f * 4, camera.OrthographicSize);
        Assert.Equal(10, camera.Transform.Position.Y);
    }

    [Fact]
    public void Keys_follow_the_catalogue()
    {
        var all = AddressableKeyMapping.GetAllPropIds();
        Assert.InRange(all.Length, 577, int.MaxValue); // new toys come, none go
        Assert.Equal([90001, 90003, 90002, 91003, 91002, 91004, 91001, 1, 2], all.Take(9).Select(type => (int)type));
        Assert.Equal(["Props/P1_Alphabet_A_Blue_S.prefab", "", "", ""], new[] { 1, 221, 0, 89999 }.Select(type => AddressableKeyMapping.ParseToPropAddress((PropType)type)));
        Assert.Equal("Popup/Lobby_LevelChest/PopupLevelChectOpen.prefab", AddressableKeyMapping.GetPopupAddress(ePopupType.LEVEL_BOX_REWARD));
        Assert.All(new[] { ePopupType.RACE_GUIDE, ePopupType.PROFILE, ePopupType.END, (ePopupType)0, (ePopupType)99 }, type => Assert.Empty(AddressableKeyMapping.GetPopupAddress(type)));
    }
}
