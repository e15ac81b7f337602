namespace Brasswick.gRPC;

/// <summary>The device's storage has failed a database.</summary>
public sealed class MsgDiskIOException(MsgDiskIOException.EnumWhere where, Exception exception)
{
    public enum EnumWhere
    {
        GrpcStorageSystem = 0,
        CommonDB = 1,
    }

    public EnumWhere Where { get; } = where;

    public Exception Exception { get; } = exception;
}
