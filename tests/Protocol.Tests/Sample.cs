using Google.Protobuf;
using Google.Protobuf.Reflection;
using Radu.Velmo.V1;

namespace Protocol.Tests;

/// <summary>The whole protocol as its descriptors tell it, and messages with a value in every field.</summary>
static class Sample
{
    public static readonly FileDescriptor[] Files =
    [
        .. from type in typeof(ResponseStatus).Assembly.GetTypes()
           where type.Namespace == typeof(ResponseStatus).Namespace && type.Name.EndsWith("Reflection")
           select (FileDescriptor)type.GetProperty("Descriptor")!.GetValue(null)!,
    ];

    public static readonly MessageDescriptor[] Messages = [.. Files.SelectMany(file => file.MessageTypes)];

    public static readonly ServiceDescriptor[] Services = [.. Files.SelectMany(file => file.Services)];

    public static bool CarriesFlow(MessageDescriptor response) => response.Fields.InDeclarationOrder().Any(
        field => field is { IsRepeated: false, FieldType: FieldType.Message } && field.MessageType == BaseInventoryFlowData.Descriptor);

    public static IMessage Empty(MessageDescriptor type) => (IMessage)Activator.CreateInstance(type.ClrType)!;

    public static IMessage Full(MessageDescriptor type)
    {
        var message = Empty(type);
        foreach (var field in type.Fields.InDeclarationOrder())
        {
            if (field.IsMap)
                ((System.Collections.IDictionary)field.Accessor.GetValue(message)).Add("key", ByteString.CopyFrom(1, 2));
            else if (field.IsRepeated)
                for (int i = 0; i < 2; i++) ((System.Collections.IList)field.Accessor.GetValue(message)).Add(Value(field, i));
            else
                field.Accessor.SetValue(message, Value(field, 0));
        }
        return message;
    }

    static object Value(FieldDescriptor field, int index) => field.FieldType switch
    {
        FieldType.Message => Full(field.MessageType),
        FieldType.String => $"{field.Name} ✓ {index}",
        FieldType.Bytes => ByteString.CopyFromUtf8(field.Name),
        FieldType.UInt32 => uint.MaxValue - (uint)(field.FieldNumber + index),
        FieldType.Int32 => -field.FieldNumber,
        FieldType.Float => field.FieldNumber + 0.1f,
        FieldType.Bool => true,
        FieldType.Enum => Enum.ToObject(field.EnumType.ClrType, 77),
        _ => throw new NotSupportedException(field.FullName),
    };
}
