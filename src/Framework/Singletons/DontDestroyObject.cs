using Zanth.Pattern;

/// <summary>The persistent root: the managers that outlive scenes sit on its object and below it.</summary>
public sealed class DontDestroyObject : SingletonBehaviour<DontDestroyObject>
{
    public override bool IsDontDestroy => true;

    /// <summary>A root that comes to life while the program quits goes at once.</summary>
    protected override void OnFireAwake()
    {
        if (!IsInstantiated) Object.DestroyNow();
    }

    public void Clear() => Object.Destroy();
}
