namespace Engine;

/// <summary>
/// The solid things that a camera saw when nothing moved. It is taken in the first frame that shows nothing new, so that things in motion pay nothing
/// for it, and takes their place until something changes.
/// </summary>
sealed class KeptPicture : IDisposable
{
    RenderTexture? copy, source;
    bool isTaken;

    public void Take(RenderTexture target)
    {
        if (OperatingSystem.IsMacOS()) return; // its drivers are known to lose the depths on the way from several samples to several
        if (source != target)
        {
            copy?.Dispose();
            (copy, source) = (target.MakeTwin(), target);
        }
        copy!.TakeOver(target);
        target.Open();
        isTaken = true;
    }

    /// <summary>False when there is none: then everything has to be drawn.</summary>
    public bool PutBack()
    {
        if (isTaken) source!.TakeOver(copy!);
        return isTaken;
    }

    public void Forget() => isTaken = false;

    public void Dispose()
    {
        copy?.Dispose();
        (copy, source, isTaken) = (null, null, false);
    }
}
