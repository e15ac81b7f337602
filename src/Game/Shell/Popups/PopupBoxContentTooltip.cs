using System.Numerics;
using Engine;

public sealed partial class PopupBoxContentTooltip
{
    /// <summary>How many rewards go on each line, by their number.</summary>
    static readonly int[][] matrix =
    [
        [1, 0, 0], [2, 0, 0], [3, 0, 0], [4, 0, 0], [3, 2, 0], [3, 3, 0], [4, 3, 0], [4, 4, 0], [5, 4, 0], [5, 5, 0], [4, 4, 3], [4, 4, 4],
    ];

    const float GrowIn = .2f;

    /// <summary>Room to the edges of the screen, and between the box and the bubble, where the tip is.</summary>
    static readonly Vector2 offset = new(24, 52);

    UIRect? _tergetTransform;

    /// <summary>Fills the bubble after it was shown. With nothing to show it closes again; of too much it shows the beginning.</summary>
    /// <param name="isAuto">Lets the bubble stand where there is more room: above what lies low.</param>
    /// <param name="isUp">Above, when that is not left to the bubble.</param>
    public void SetData(RewardBundle rewardBundle, UIRect target, bool isAuto = true, bool isUp = false)
    {
        _tergetTransform = target;
        if (rewardBundle.Empty)
        {
            Hide();
            return;
        }
        var rewards = rewardBundle.rewards.Take(matrix.Length).ToArray();
        int shown = 0;
        for (int line = 0; line < listCellLine.Length; line++)
        {
            int count = matrix[rewards.Length - 1][line];
            listCellLine[line].SetDate(rewards.AsSpan(shown, count));
            shown += count;
        }
        SetPosition(target, isAuto ? IsLow(target) : isUp);
    }

    public void OnClickBG() => Hide();

    /// <summary>Below the middle of the list that it lies in, or of the screen.</summary>
    static bool IsLow(UIRect target) =>
        target.WorldCentre.Y < (target.Object.GetAbove<ScrollView>() is { Transform: UIRect list } ? list.WorldCentre.Y : Screen.Height / 2f);

    /// <summary>The height where the edge with the tip belongs, above or below a box.</summary>
    static float HeightBeside(UIRect target, bool isUp) =>
        target.WorldCentre.Y + (target.Height / 2 + offset.Y) * Canvas.PixelsPerUnit * (isUp ? 1 : -1);

    void SetPosition(UIRect target, bool isUp)
    {
        var panel = trPanel.Rect;
        panel.LocalScale = new(1);
        Layout.Rebuild(panel);
        float reach = (panel.Width / 2 + offset.X) * Canvas.PixelsPerUnit;
        panel.Pivot = new(.5f, isUp ? 0 : 1);
        panel.Position = new(Math.Clamp(target.WorldCentre.X, reach, MathF.Max(reach, Screen.Width - reach)), HeightBeside(target, isUp), 0);
        (goArrow_Up.Active, goArrow_Down.Active) = (isUp, !isUp);
        PointAt(target);
        panel.LocalScale = new(.2f);
        panel.ScaleTo(1, GrowIn).Ease(Ease.OutBack).Real();
    }

    void PointAt(UIRect target)
    {
        foreach (var arrow in (Widget[])[goArrow_Up, goArrow_Down]) arrow.Rect.Position = arrow.Rect.Position with { X = target.WorldCentre.X };
    }

    protected override void OnUpdate()
    {
        if (!_tergetTransform) return;
        float rolled = MathF.Abs(HeightBeside(_tergetTransform!, goArrow_Up.Active) - trPanel.Rect.Position.Y);
        if (rolled > _tergetTransform!.WorldRect.Height / 2 || !_tergetTransform.Object.IsActive)
        {
            Hide(); // the box has gone, with its list or with its window
            return;
        }
        PointAt(_tergetTransform);
        foreach (var touch in Touches.Current)
            if (!touch.IsOver)
            {
                Hide();
                return;
            }
    }
}
