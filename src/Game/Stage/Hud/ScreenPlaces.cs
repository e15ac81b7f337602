using System.Numerics;
using Engine;

namespace Dunnick.InGame.UI;

/// <summary>Where interface and scene meet.</summary>
static class ScreenPlaces
{
    /// <summary>The place in the scene that the player sees behind the middle of a widget.</summary>
    /// <param name="height">How high over the table, measured along the camera's look.</param>
    public static Vector3 Under(this UIRect widget, Camera camera, float height) =>
        camera.ToWorld(new(widget.WorldCentre.X, widget.WorldCentre.Y), camera.Transform.Position.Y - height);
}
