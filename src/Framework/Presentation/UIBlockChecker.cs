using Engine;

/// <summary>For development: logs what lies under each press, the front-most first.</summary>
public sealed class UIBlockChecker : Component
{
    protected override void OnUpdate()
    {
        if (!Touches.PrimaryBegan) return;
        Log.Info("---- UI Elements Blocking Touch ----");
        foreach (var hit in Pointer.AllAt(Touches.Current[0].Position)) Log.Info(hit.Name);
    }
}
