using Brasswick.gRPC;
using Grpc.Core;
using Radu.Velmo.V1;
using Server;
using static Brasswick.gRPC.GrpcFailAction;
using static Brasswick.gRPC.InvocationSource;

namespace Client.Tests;

/// <summary>What the framework decides about failed calls.</summary>
public sealed class FailureTests : ClientTest
{
    readonly List<GrpcFailAction> actions = [];

    IGrpcResponseHandler Handler => Manager.Handler;

    [Theory]
    [InlineData(StatusCode.InvalidArgument, Await, false, Skip, "InvalidArgument: Velmo_Button_Restart")]
    [InlineData(StatusCode.PermissionDenied, LocalServer, true, MoveToSplashAndRetry, "PermissionDenied: Velmo_Button_Restart")]
    [InlineData(StatusCode.Unavailable, Await, false, Skip, "Unavailable: Velmo_Button_OK, Velmo_Button_RetryOnce")]
    [InlineData(StatusCode.Unavailable, LocalServer, true, Retry)]
    [InlineData(StatusCode.Unavailable, LocalServer, false, Retry)]
    [InlineData(StatusCode.DeadlineExceeded, StorageSystem, true, Retry)]
    [InlineData(StatusCode.DeadlineExceeded, All, true, Retry)]
    [InlineData(StatusCode.Unavailable, Internal, false, MoveToSplashAndRetry)]
    [InlineData(StatusCode.Unauthenticated, LocalServer, true, Retry)]
    [InlineData(StatusCode.Unauthenticated, All, true, MoveToSplashAndRetry)]
    [InlineData(StatusCode.Unauthenticated, Await, true, MoveToSplashAndRetry, "Unauthenticated: Velmo_Button_Restart")]
    [InlineData(StatusCode.Internal, All, true, Retry)]
    [InlineData(StatusCode.Cancelled, LocalServer, true, Retry)]
    [InlineData(StatusCode.Unknown, LocalServer, false, Retry)]
    [InlineData(StatusCode.Internal, Await, true, Skip, "Internal: Velmo_Button_OK")]
    public void Each_transport_failure_leads_to_one_action(
        StatusCode status, InvocationSource source, bool hasFlow, GrpcFailAction expected, string? question = null)
    {
        Enter();
        Finish(Handler.OnHandleGrpcExceptionInternal(status, "", 0, "Rpc", source, hasFlow, actions.Add));
        Assert.Equal([expected], actions);
        Assert.Equal(question == null ? [] : ["Velmo_Grpc_" + question], Manager.Questions.Asked);
    }

    [Theory]
    [InlineData(3004u, Skip, null)]
    [InlineData(2100u, Skip, "Velmo_Server_SpecServiceNotFound: Velmo_Button_OK")]
    [InlineData(9999u, Skip, "Velmo_Server_DefaultError: Velmo_Button_OK")]
    [InlineData(1301u, CancelAllAndMoveToSplash, "Velmo_Server_PlayerInventoryServiceInvalidError: Velmo_Button_Restart")]
    [InlineData(1001u, CancelAllAndMoveToSplash, "Velmo_Server_AuthServiceBanned: Velmo_Button_Restart")]
    public void Each_refusal_leads_to_one_action(uint code, GrpcFailAction expected, string? question)
    {
        Enter();
        Finish(Handler.OnHandleServerExceptionInternal(new ResponseStatus { Code = code }, 0, "Rpc", Await, actions.Add));
        Assert.Equal([expected], actions);
        Assert.Equal(question == null ? [] : [question], Manager.Questions.Asked);
        Assert.Equal(code != 1001, Manager.Auth.CanAutoLogin);
    }

    [Fact]
    public void Pauses_grow_while_failures_follow_each_other()
    {
        Start(); // and no more: an answer in between would begin the pauses anew
        Assert.Equal([8, 16, 32, 64], Enumerable.Range(0, 4).Select(_ => Pause()));
        Finish(Handler.OnHandleSuccessInternal(0, "Rpc", 0));
        Assert.Equal(8, Pause());
        for (int i = 0; i < 12; i++) Pause();
        Assert.Equal(32768, Pause());
        Assert.Equal(32768, Pause());

        int Pause()
        {
            var start = Clock.Seconds;
            var handling = Handler.OnHandleGrpcExceptionInternal(StatusCode.Unavailable, "", 0, "Rpc", LocalServer, true, actions.Add);
            var step = 0.001;
            for (; !handling.IsCompleted; Frame(step)) step = Clock.Seconds - start < 1 ? 0.001 : 0.032;
            return 1 << (int)Math.Round(Math.Log2((Clock.Seconds - start) * 1000));
        }
    }

    [Fact]
    public void A_decision_that_breaks_costs_no_call()
    {
        Enter();
        Manager.Questions.Fails = true;
        Finish(Handler.OnHandleGrpcExceptionInternal(StatusCode.Internal, "", 0, "Rpc", Await, false, actions.Add));
        Finish(Handler.OnHandleServerExceptionInternal(new ResponseStatus { Code = 2100 }, 0, "Rpc", LocalServer, actions.Add));
        Assert.Equal([Skip, Skip], actions);
        TakeOut("No popup can be shown.", times: 2);
    }

    [Theory]
    [InlineData("Refresh", StatusCode.Unauthenticated, "Velmo_Grpc_Unauthenticated: Velmo_Button_Restart", 1)]
    [InlineData("Refresh", StatusCode.Unavailable, null, 0)]
    [InlineData("Refresh", StatusCode.PermissionDenied, "Velmo_Grpc_PermissionDenied: Velmo_Button_Restart", 1)]
    [InlineData("Authenticate", StatusCode.InvalidArgument, null, 1)]
    public void Direct_calls_that_fail_keep_what_is_stored(string rpc, StatusCode status, string? question, int restarts)
    {
        Enter();
        Engine.Network.IsCutOff = true;
        _ = Earn(eItem.GOLD, 5);
        Finish(Handler.OnHandleGrpcExceptionDirect(status, "", Manager.Auth.ServiceIdentifier, rpc, null));
        Assert.Equal(question == null ? [] : [question], Manager.Questions.Asked);
        Assert.Equal(restarts, Manager.Restarts);
        if (Manager.IsShutdown) Start();
        Assert.Equal(1, Manager.OfflineStorageSystem.GetCount());
    }

    /// <summary>Without a session nothing is sent, so one has to come again.</summary>
    [Fact]
    public void A_failed_sign_in_costs_no_session_for_good()
    {
        Enter();
        Manager.RequireSync(false);
        // An earlier one, told late.
        Finish(Handler.OnHandleGrpcExceptionDirect(StatusCode.DeadlineExceeded, "", Manager.Auth.ServiceIdentifier, "Authenticate", null));
        Assert.False(Manager.IsFakeSession);

        Manager.RequireSync(true);
        Manager.GrpcChannelController!.Header.SessionId = "ended";
        Backend.Faults.Add("AuthService/Authenticate", FaultEffect.Status, times: 2, value: (int)StatusCode.Unavailable);
        _ = Earn(eItem.GOLD, 5);
        Until(() => Manager.IsFakeSession);
        Settle();
    }

    [Fact]
    public void Result_codes_have_text_keys()
    {
        var codes = new GrpcResponseStatusCodeCore();
        Assert.Equal(["Undefined", "Unknown", "Velmo_PlayerDataServiceNotFound"], new uint[] { 0, 1302, 1600 }.Select(codes.GetDescription));
        Assert.Equal([false, false, true], new uint[] { 0, 1302, GrpcResponseStatusCodeCore.Velmo_AuthServiceBanned }.Select(codes.Contains));
        Assert.Equal(64, Enumerable.Range(0, 5000).Count(code => codes.Contains((uint)code)));
        Assert.Equal(51u, ExceptionResponseUtility.GetResponseStatus(new GrpcExceptionData(StatusCode.OK, "odd")).Code);
    }

    void Finish(Task work) => Until(() => work.IsCompleted);
}
