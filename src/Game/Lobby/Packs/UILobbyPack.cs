using Engine;

public sealed partial class UILobbyPack : ILobbyPage
{
    /// <summary>Closer than this to an end, the list is there.</summary>
    const float Near = CellPack.Height / 3;

    List<TStageTheme> _listData = [];

    ScrollView View => loopGridView.Scroll;

    /// <summary>What a row has above it when it stands in the middle.</summary>
    float Above => (View.Window.Height - CellPack.Height) / 2;

    /// <summary>The row in the middle.</summary>
    int Row => (int)MathF.Round((View.Offset.Y + Above) / CellPack.Height);

    /// <summary>Brings the pack that the player is at into the middle.</summary>
    public void Show()
    {
        _listData = [.. Facade.Spec.TStageTheme.All.Reverse()];
        loopGridView.SetCount(_listData.Count, stay: true);
        int next = PDManager.Data.Stage.ClearedStage + 1;
        int current = _listData.FindIndex(pack => pack.stage_start <= next && next <= pack.stage_end);
        if (current >= 0) loopGridView.JumpTo(current, Above);
    }

    /// <summary>Shows the packs as they stand now, and leaves the list where it is.</summary>
    public void UpdateView() => loopGridView.Refresh();

    protected override void OnLateUpdate()
    {
        goBtnMoveUp.Active = View.Offset.Y > Near;
        goBtnMoveDown.Active = View.Offset.Y < View.Room.Y - Near;
    }

    void OnClickMoveUp() => SnapTo(Row - 1);
    void OnClickMoveDown() => SnapTo(Row + 1);

    void SnapTo(int row) => loopGridView.SnapTo(Math.Clamp(row, 0, _listData.Count - 1), Above);

    Widget Fill(ListView list, int row)
    {
        var cell = list.Cell("PackObject", CellPack.Build);
        cell.Get<CellPack>()!.SetData(_listData[row]);
        return cell;
    }
}
