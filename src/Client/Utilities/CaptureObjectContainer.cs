namespace Brasswick.gRPC;

/// <summary>Holds one value until it is taken.</summary>
public sealed class CaptureObjectContainer<T>
{
    T? _captureObject;

    /// <summary>Reading takes the value out.</summary>
    public T? CaptureObject
    {
        get
        {
            var taken = _captureObject;
            _captureObject = default;
            return taken;
        }
        set => _captureObject = value;
    }
}
