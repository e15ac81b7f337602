using Brasswick.gRPC;
using Google.Protobuf;
using KR315.gRPC.Velmo;
using Radu.Velmo.V1;

namespace Protocol.Tests;

public sealed class MessageTests
{
    static readonly GrpcMessageParser parser = new();

    [Fact]
    public void Every_message_comes_back_from_its_bytes()
    {
        foreach (var type in Sample.Messages)
        {
            var message = (IGrpcMessage)Sample.Full(type);
            var bytes = message.ToByteArray();
            var back = parser.ParseFrom(message.GetIdentifier(), bytes);
            Assert.Equal(message, back);
            Assert.Equal(bytes, back.ToByteArray());
            Assert.Equal(Sample.Empty(type), parser.ParseFrom(message.GetIdentifier(), []));
        }
        Assert.NotEmpty(Sample.Messages);
    }

    [Fact]
    public void Fields_of_a_newer_server_survive()
    {
        byte[] unknown = [0x9A, 0x06, 0x01, 0x07];
        foreach (var type in Sample.Messages)
        {
            byte[] bytes = [.. Sample.Full(type).ToByteArray(), .. unknown];
            var message = type.Parser.ParseFrom(bytes);
            Assert.Equal(bytes, message.ToByteArray());
            Assert.NotEqual(Sample.Full(type), message);
        }
    }

    [Fact]
    public void Identifiers_hash_the_class_name_and_are_unique()
    {
        var identifiers = Sample.Messages.ToDictionary(type => ((IGrpcMessage)Sample.Empty(type)).GetIdentifier(), type => type.Name);
        Assert.All(identifiers, pair => Assert.Equal(Hash.FNV1aHash("Radu.Velmo.V1." + pair.Value), pair.Key));
        Assert.Null(parser.ParseFrom(0, []));
        Assert.Null(parser.ParseFrom(Hash.FNV1aHash("tech.velmo.v1.AuthService"), []));
    }

    /// <summary>The published values of the hash. What is stored depends on them.</summary>
    [Theory]
    [InlineData("", 0xCBF29CE484222325)]
    [InlineData("a", 0xAF63DC4C8601EC8C)]
    [InlineData("\u0161", 0xAF63DC4C8601EC8C)]
    [InlineData("foobar", 0x85944171F73967E8)]
    public void Hash_is_FNV_1a_of_the_low_bytes(string text, ulong expected) => Assert.Equal(expected, (ulong)Hash.FNV1aHash(text));

    [Fact]
    public void Services_name_themselves_and_pair_their_messages()
    {
        var (requests, responses) = (new HashSet<Type>(), new HashSet<Type>());
        foreach (var service in Sample.Services)
        {
            var client = typeof(ResponseStatus).Assembly.GetType($"Radu.Velmo.V1.{service.Name}+{service.Name}Client")!;
            Assert.Equal(service.FullName, client.GetProperty("ServiceName")!.GetValue(null));
            foreach (var method in service.Methods)
            {
                var (request, response) = (method.InputType.ClrType, method.OutputType.ClrType);
                requests.Add(request);
                responses.Add(response);
                var name = client.GetProperty("MethodName_" + method.Name)?.GetValue(null);
                Assert.Equal(method.IsClientStreaming ? null : method.Name, name);
                Assert.True(typeof(IGrpcMessageRequest<,>).MakeGenericType(request, response).IsAssignableFrom(request));

                var changesInventory = ((IGrpcMessageRequest)Sample.Empty(method.InputType)).HasResponseInventoryFlow();
                Assert.Equal(Sample.CarriesFlow(method.OutputType), changesInventory);
            }
        }
        Assert.NotEmpty(requests);
        Assert.Equal(All<IGrpcMessageRequest>(), requests.Count);
        Assert.Equal(All<IGrpcMessageResponse>(), responses.Count);

        static int All<T>() => Sample.Messages.Count(type => typeof(T).IsAssignableFrom(type.ClrType));
    }

    [Fact]
    public void A_flow_without_a_protocol_field_stays_on_the_client()
    {
        foreach (var type in Sample.Messages)
        {
            if (Sample.Empty(type) is not IGrpcMessageResponse response) continue;
            response.InventoryFlow = new BaseInventoryFlowData { Id = "flow" };

            var travels = Sample.CarriesFlow(type);
            Assert.Equal(travels, response.CalculateSize() > 0);
            Assert.Equal(!travels, response.Equals(Sample.Empty(type)));
            Assert.Equal(travels, ((IGrpcMessageResponse)Clone(response, "Clone")).InventoryFlow != null);

            var copy = ((IGrpcMessageResponse)Clone(response, "DeepClone")).InventoryFlow;
            Assert.Equal(response.InventoryFlow, copy);
            Assert.NotSame(response.InventoryFlow, copy);
        }
    }

    static object Clone(IMessage message, string method) => message.GetType().GetMethod(method)!.Invoke(message, null)!;

    [Fact]
    public void Only_code_200_is_no_error()
    {
        Assert.True(new ServerListResponse().IsError);
        Assert.True(new ServerListResponse { Status = new() }.IsError);
        Assert.True(new ServerListResponse { Status = new() { Code = 1901 } }.IsError);
        Assert.False(new ServerListResponse { Status = new() { Code = 200 } }.IsError);
    }

    [Fact]
    public void Chat_lines_of_both_kinds_sort_by_id_as_text()
    {
        Chat.IChatMessage[] lines =
            [new ChatMessage { Id = "9" }, new GroupMessage { Id = "10" }, new ChatMessage { Id = "a" }, new GroupMessage { Id = "B" }];
        Assert.Equal(["10", "9", "B", "a"], lines.Order().Select(line => line.Id));
    }
}
