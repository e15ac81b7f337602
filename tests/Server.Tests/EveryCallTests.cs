using System.Collections;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using Protocol.Tests;

namespace Server.Tests;

/// <summary>A game that meets anything but a result code sends the call again and again. So every call gets one, whatever it holds.</summary>
public class EveryCallTests
{
    static readonly Marshaller<byte[]> Bytes = Marshallers.Create<byte[]>(bytes => bytes, bytes => bytes);

    readonly Random random = new(7);

    [Fact]
    public async Task Every_call_gets_a_result_code_whatever_it_holds()
    {
        await using var server = await TestServer.New();
        var player = await TestPlayer.Returning(server, cleared: 30, gold: 3000);
        var methods = Sample.Services.SelectMany(service => service.Methods).Where(method => !method.IsClientStreaming).ToList();
        Assert.NotEmpty(methods);
        foreach (var method in methods)
        {
            for (int round = 0; round < 12; round++)
            {
                var request = round == 0 ? [] : Message(method.InputType, round).ToByteArray();
                var call = new Method<byte[], byte[]>(MethodType.Unary, method.Service.FullName, method.Name, Bytes, Bytes);
                var answer = await server.Channel.CreateCallInvoker().AsyncUnaryCall(call, null, player.Options(TestPlayer.NewRequest()), request);
                var status = (ResponseStatus)method.OutputType.FindFieldByName("status").Accessor.GetValue(method.OutputType.Parser.ParseFrom(answer));
                Assert.False(status?.Code is null or 0 or 500, $"{method.FullName} {request.Length}: {status} {server.Server.Log.Records[^1].Notes}");
                if (method.Name is "Unregister" or "Delete" && status.Code == 200)
                {
                    await player.Ask(player.Auth.RestoreAsync, new RestoreRequest { AuthPlatformList = { TestPlayer.Guest(player.Account) } });
                    await player.SignIn();
                }
            }
        }
    }

    [Theory]
    [InlineData("MainStageService/Clear", 1)]
    [InlineData("MainStageService/Clear", 17 * 1024 * 1024)]
    [InlineData("MainStageService/CallOfALaterVersion", 0)]
    public async Task So_does_a_call_that_cannot_even_be_read(string rpc, int length)
    {
        await using var server = await TestServer.New();
        var call = new Method<byte[], byte[]>(MethodType.Unary, "tech.velmo.v1." + rpc.Split('/')[0], rpc.Split('/')[1], Bytes, Bytes);
        var request = new byte[length];
        Array.Fill<byte>(request, 0xFF);
        var answer = await server.Channel.CreateCallInvoker().AsyncUnaryCall(call, null, default, request);
        Assert.Equal(400u, MainStageClearResponse.Parser.ParseFrom(answer).Status.Code);
    }

    IMessage Message(MessageDescriptor type, int round)
    {
        var message = (IMessage)Activator.CreateInstance(type.ClrType)!;
        foreach (var field in type.Fields.InDeclarationOrder())
        {
            if (field.IsMap)
                ((IDictionary)field.Accessor.GetValue(message)).Add((string)Value(field.MessageType.Fields[1], round), ByteString.CopyFrom(1, 2));
            else if (field.IsRepeated)
                for (int i = 0; i < round % 4; i++) ((IList)field.Accessor.GetValue(message)).Add(Value(field, round));
            else if (random.Next(8) > 0)
                field.Accessor.SetValue(message, Value(field, round));
        }
        return message;
    }

    // Things that exist, things that might, and things that are far out.
    object Value(FieldDescriptor field, int round) => field.FieldType switch
    {
        FieldType.Message => Message(field.MessageType, round),
        FieldType.UInt32 => Pick<uint>(0, 1, 2, 3, 31, 100001, 100002, 110001, 120001, 130001, 300101, 400001, 9000001, int.MaxValue, uint.MaxValue),
        FieldType.Int32 => Pick(0, -1, int.MinValue, int.MaxValue),
        FieldType.String => Pick("", "x", "'; DROP TABLE player; --", "\0\n{}[]", "{\"a\":", new string('가', 5000), "SHOP_COIN_FREE", "HEART_FREE_1", "ATT_02", "test", "https://a.b/c"),
        FieldType.Bytes => ByteString.CopyFrom(new byte[Pick(0, 1, 5000)]),
        FieldType.Float => Pick(0, -1, float.NaN, float.PositiveInfinity, float.MaxValue),
        FieldType.Bool => Pick(true, false),
        FieldType.Enum => Enum.ToObject(field.EnumType.ClrType, Pick(-1, 0, 1, 6, 99)),
        _ => throw new NotSupportedException(field.FullName),
    };

    T Pick<T>(params T[] values) => values[random.Next(values.Length)];
}
