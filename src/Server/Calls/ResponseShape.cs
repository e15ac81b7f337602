using Google.Protobuf;

namespace Server.Calls;

/// <summary>What all responses have in common, though their classes share no base: a status, and often an inventory flow.</summary>
static class ResponseShape<TResponse> where TResponse : class
{
    static readonly Property<ResponseStatus> statusProperty = new("Status");
    static readonly Property<BaseInventoryFlowData> flowProperty = new("InventoryFlow");

    /// <summary>Such a call changes the inventory, and counts only once.</summary>
    public static bool HasFlow => flowProperty.Exists;

    public static TResponse New() => Activator.CreateInstance<TResponse>();

    public static TResponse Parse(byte[] bytes)
    {
        var response = New();
        ((IMessage)response).MergeFrom(bytes);
        return response;
    }

    public static ResponseStatus? Status(TResponse response) => statusProperty.Get?.Invoke(response);

    public static void SetStatus(TResponse response, ResponseStatus? status) => statusProperty.Set?.Invoke(response, status);

    public static BaseInventoryFlowData? Flow(TResponse response) => flowProperty.Get?.Invoke(response);

    public static void SetFlow(TResponse response, BaseInventoryFlowData? flow) => flowProperty.Set?.Invoke(response, flow);

    sealed class Property<T>
    {
        public Property(string name)
        {
            var property = typeof(TResponse).GetProperty(name);
            Get = property?.GetMethod!.CreateDelegate<Func<TResponse, T?>>();
            Set = property?.SetMethod!.CreateDelegate<Action<TResponse, T?>>();
        }

        public Func<TResponse, T?>? Get { get; }
        public Action<TResponse, T?>? Set { get; }
        public bool Exists => Set is not null;
    }
}
