using Brasswick.gRPC;
using Game.Tests.Session;
using Radu.Velmo.V1;

namespace Game.Tests.Social;

public sealed class GuildTests : SessionTest
{
    [Fact]
    public void A_guilds_calls_are_told_from_those_of_the_same_name_elsewhere()
    {
        Enter();
        Assert.Null(Run(Manager.CustomGuild.GetMyGuildAsync(new CustomGuildGetMyGuildRequest())).Guild);
        var create = Hash.FNV1aHash("Create");
        var answer = Run(Manager.CustomGuild.RpcMethod(create, new RpcParam { Request = new CustomGuildCreateRequest { Name = "Tidy" } }));
        Assert.Equal((uint)CustomGuildErrorCode.CustomGuildNotFound, Assert.IsType<CustomGuildCreateResponse>(answer).Status.Code);
        Assert.Null(Run(Manager.CustomGuild.RpcMethod(Hash.FNV1aHash("Start"), new RpcParam())));
    }
}
