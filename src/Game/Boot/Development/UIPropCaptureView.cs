using System.Numerics;
using Content.Interface;
using Engine;

/// <summary>The grid of all props that are loaded.</summary>
sealed class UIPropCaptureView : Component
{
    const int Columns = 4;
    static readonly Vector2 cell = new(262, 310);

    ListView loopGridView = null!;
    PropType[] _listData = [];
    PropDatabase? _propDB;

    public static Widget Build(out UIPropCaptureView view)
    {
        view = new();
        view.loopGridView = new ListView(cell, view.OnGetItemByRowColumn, Columns) { Padding = 16 };
        return new Widget(At.Fill(), "Prop captures")
        {
            view, new Canvas(), new Image(Kit.Table),
            new Scroll(At.Fill(), new Widget(At.AcrossTop(0), "Icons") { view.loopGridView }, out _),
        };
    }

    public void Init(PropDatabase propDB)
    {
        _propDB = propDB;
        InitData();
        UpdateView();
    }

    public void InitData()
    {
        _listData = [.. AddressableKeyMapping.GetAllPropIds().Where(type => _propDB!.GetProp(type) != null)];
        loopGridView.SetCount(_listData.Length);
    }

    public void UpdateView() => loopGridView.Refresh();

    Widget? OnGetItemByRowColumn(ListView gridView, int index)
    {
        if (index >= _listData.Length) return null;
        var made = gridView.Cell(nameof(SlotPropCaptureView), SlotPropCaptureView.Build);
        made.Get<SlotPropCaptureView>()!.SetData(ResourceManager.GetPropSprite(_listData[index]), _listData[index]);
        return made;
    }
}
