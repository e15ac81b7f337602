using Engine;

/// <summary>A page of the editor: all pictures of one kind, of which one is chosen.</summary>
public abstract class ProfileGridView(int type) : Component
{
    readonly List<(TProfile Row, ProfileSlot Slot)> _listData = [];

    /// <summary>0 until the page has been shown: then the player keeps what is worn.</summary>
    public int SelectedId { get; private set; }

    public Relay OnDataChanged { get; } = new();

    protected abstract int SavedId { get; }

    /// <summary>What the player would wear now.</summary>
    public int ChosenId => SelectedId == 0 ? SavedId : SelectedId;

    public bool HasChanged => ChosenId != SavedId;

    /// <summary>The page with its scrolling cells.</summary>
    public Widget Build(string name) => new(At.Fill(), name)
    {
        this, new Image(Colour.Clear), new ScrollView(),
        new Widget(At.AcrossTop(0), "Cells") { new Flow(16, lineGap: 18) { FitsHeight = true, Padding = new(8, 14, 0, 40), Align = 0 } },
    };

    /// <summary>Opens the page, with what is worn until the player chooses.</summary>
    public void Show()
    {
        Object.Active = true;
        SelectedId = ChosenId;
        Get<ScrollView>()!.Offset = default;
        UpdateView();
        OnDataChanged.Dispatch();
    }

    /// <summary>Forgets a choice that was not saved.</summary>
    public void Reset() => SelectedId = 0;

    public virtual void UpdateView()
    {
        foreach (var (row, slot) in _listData) slot.SetData(row, row.id == SelectedId);
    }

    protected override void OnCreate()
    {
        var cells = Object.Find("Cells")!;
        foreach (var row in Facade.Spec.TProfile.All.Where(row => row.type == type))
        {
            cells.Add(MakeCell(out var slot));
            slot.OnClicked.Add(OnSelected);
            _listData.Add((row, slot));
        }
    }

    protected abstract Widget MakeCell(out ProfileSlot slot);

    void OnSelected(TProfile row)
    {
        SelectedId = row.id;
        UpdateView();
        OnDataChanged.Dispatch();
    }
}
