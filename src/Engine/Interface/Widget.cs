namespace Engine;

/// <summary>
/// An object on a canvas. Screens are written as trees of them:
/// <c>new Widget(At.Centre(860, 600)) { new Image(Kit.Paper), new Widget(At.Top(700, 90, y: 40)) { new Label("Pause", Kit.Title) } }</c>.
/// </summary>
public class Widget(At place, string name = "Widget") : SceneObject(name, new UIRect(place))
{
    public UIRect Rect => (UIRect)Transform;
}
