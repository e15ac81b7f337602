using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Server.Calls;

/// <summary>What all responses have in common, though their classes share no base: a status, and often an inventory flow.</summary>
internal static class ResponseShape<TResponse> where TResponse : class
{
    private static readonly MessageDescriptor Descriptor = ((IMessage)New()).Descriptor;
    private static readonly FieldDescriptor StatusField = Descriptor.FindFieldByName("status");
    private static readonly FieldDescriptor? FlowField = Descriptor.FindFieldByName("inventory_flow");

    /// <summary>Such a call changes the inventory, and counts only once.</summary>
    public static bool HasFlow => FlowField is not null;

    public static TResponse New() => Activator.CreateInstance<TResponse>();

    public static TResponse Parse(byte[] bytes)
    {
        var response = New();
        ((IMessage)response).MergeFrom(bytes);
        return response;
    }

    public static ResponseStatus? Status(TResponse response) => (ResponseStatus?)StatusField.Accessor.GetValue((IMessage)response);

    public static void SetStatus(TResponse response, ResponseStatus? status) => Set(StatusField, response, status);

    public static BaseInventoryFlowData? Flow(TResponse response) => (BaseInventoryFlowData?)FlowField?.Accessor.GetValue((IMessage)response);

    public static void SetFlow(TResponse response, BaseInventoryFlowData? flow)
    {
        if (FlowField is not null) Set(FlowField, response, flow);
    }

    private static void Set(FieldDescriptor field, TResponse response, object? value)
    {
        if (value is null) field.Accessor.Clear((IMessage)response);
        else field.Accessor.SetValue((IMessage)response, value);
    }
}
