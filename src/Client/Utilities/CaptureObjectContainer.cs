namespace Brasswick.gRPC;

/// <summary>Holds one value until it is taken.</summary>
public sealed class CaptureObjectContainer<T>
{
    /// <summary>Reading takes the value out.</summary>
    public T? CaptureObject
    {
        get
        {
            var taken = field;
            field = default;
            return taken;
        }
        set;
    }
}
