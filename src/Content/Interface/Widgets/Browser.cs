using System.Text.Json.Nodes;

namespace Content.Interface;

/// <summary>
/// Shows a long list page by page, with a field to search it by the beginnings of names: for showcases. The dump's member "browser" tells
/// whether all of a page is there.
/// </summary>
sealed class Browser<T> : Widget
{
    readonly IReadOnlyList<T> all;
    readonly Func<T, string> name;
    readonly Func<T, int, CancellationToken, Task> show;
    readonly int pageSize;
    readonly Widget cells;
    readonly Label number = new("", Kit.Count);
    readonly Phase visit = new();
    T[] found = [];
    int page, shown;

    /// <param name="show">Puts one thing into its place of the page, unless the page is left before that.</param>
    /// <param name="cells">What <paramref name="show"/> puts its widgets into.</param>
    public Browser(IReadOnlyList<T> all, Func<T, string> name, int pageSize, Func<T, int, CancellationToken, Task> show, out Widget cells)
        : base(At.Fill(), "Browser")
    {
        (this.all, this.name, this.pageSize, this.show) = (all, name, pageSize, show);
        this.cells = cells = new(At.Fill(8, 20, 8, 140), "Cells");
        var search = new TextField { Placeholder = "Search", Longest = 500 };
        search.Edited.Add(Search);
        Add(new Canvas());
        Add(cells);
        Add(new ToyButton(Tone.Violet, At.BottomLeft(200, 100, 30, 30), new Button(() => Turn(-1)), "Back"));
        Add(new ToyButton(Tone.Violet, At.BottomRight(200, 100, 30, 30), new Button(() => Turn(1)), "Next"));
        Add(new Drawn(Cells.Name(Tone.Cream), At.Bottom(380, 100, y: 30, x: -60), catchesTouches: true)
        {
            search, new Mask(), new Widget(At.Fill(20, 10, 20, 20), "Search") { new Label("", Kit.Body, TextAlign.Left) },
        });
        Add(new Widget(At.Bottom(120, 100, y: 30, x: 210), "Number") { number });
        Dump.Member("browser", () => new JsonObject { ["ready"] = shown == Math.Min(pageSize, found.Length - page * pageSize) });
    }

    /// <summary>Raised before another page is shown.</summary>
    public Relay Left { get; } = new();

    public void Search(string text)
    {
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        bool Fits(T thing) => words.Any(word => name(thing).StartsWith(word, StringComparison.Ordinal));
        found = [.. all.Where(thing => words.Length == 0 || Fits(thing))];
        Turn(-page);
    }

    void Turn(int by)
    {
        var token = visit.Begin();
        Left.Dispatch();
        foreach (var old in cells.ToArray()) old.Destroy();
        int pages = Math.Max((found.Length + pageSize - 1) / pageSize, 1);
        page = (page + by + pages) % pages;
        number.Text = $"{page + 1}/{pages}";
        shown = 0;
        foreach (var (place, thing) in found.Skip(page * pageSize).Take(pageSize).Index()) Show(thing, place, token).RunAlone();
    }

    async Task Show(T thing, int place, CancellationToken turned)
    {
        await show(thing, place, turned);
        if (!turned.IsCancellationRequested) shown++;
    }
}
