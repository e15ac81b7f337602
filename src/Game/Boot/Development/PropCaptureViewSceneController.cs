using Engine;

/// <summary>All prop icons in one long grid, to find the ones that came out badly.</summary>
sealed class PropCaptureViewSceneController : Component
{
    readonly PropDatabase propDB = Facade.PropDB;

    public required UIPropCaptureView ui { get; init; }

    [Showcase("prop-captures")]
    static SceneObject Build()
    {
        var page = UIPropCaptureView.Build(out var view);
        page.Add(new PropCaptureViewSceneController { ui = view });
        return page;
    }

    protected override void OnStart() => Init().RunAlone();

    async Task Init()
    {
        await propDB.PreloadProps(AddressableKeyMapping.GetAllPropIds());
        ui.Init(propDB);
    }
}
