using Game.Tests.Session;
using Grpc.Core;
using R3;
using Radu.Velmo.V1;
using Server;

namespace Game.Tests.Social;

/// <summary>What a group says, over a connection that breaks.</summary>
public sealed class ChatTests : SessionTest
{
    const string Group = "test", Join = "ChatService/JoinGroupChat", Send = "ChatService/SendGroupMessage", History = "ChatService/ListChatMessage";

    readonly List<string> shown = [];

    static ChatGroupManager Talk => ChatGroupManager.Inst;

    static IEnumerable<string> Lines => Talk.ChatMessages.Select(line => line.Message);

    void Listen()
    {
        Enter();
        Talk.ChatMessages.ObserveAdd.Subscribe(line => shown.Add(line.Message));
        Talk.Connect(Group);
        Until(() => Talk.IsConnected.CurrentValue);
    }

    void Say(string text) => Assert.True(Run(Manager.Chat.SendGroupMessageAsync(new SendGroupMessageRequest { GroupId = Group, Message = text })).Status.Code == 200);

    int Joins => Backend.Log.Records.Count(record => record is { Rpc: Join, Code: 200 });

    [Fact]
    public void After_every_cut_the_group_is_joined_again_and_the_list_is_whole_and_in_order()
    {
        Listen();
        var said = new List<string>();
        for (int cut = 1; cut <= 4; cut++)
        {
            // One page of the history is not enough for all of it.
            for (int line = 0; line < 10; line++)
            {
                said.Add($"{cut}.{line}");
                if (line % 2 == 0) Say(said[^1]);
                else Talk.SendGroupMessage(said[^1]);
                Until(() => Lines.LastOrDefault() == said[^1]);
            }
            if (cut == 2) Backend.Faults.Add(Join, FaultEffect.Refuse, value: (int)ChatErrorCode.ChatNotFoundRoom);
            if (cut == 3) Backend.Faults.Add(Join, FaultEffect.Status, value: (int)StatusCode.Unavailable);
            Backend.Switches.CutStreams();
            Until(() => !Talk.IsConnected.CurrentValue);
            Talk.SendGroupMessage("Nobody listens.");
            Until(() => Talk.IsConnected.CurrentValue);
            Assert.Equal(cut + 1, Joins);
        }
        Assert.Equal(said, Lines);

        // Another device has heard nothing so far, and reads it all while the talk goes on.
        Talk.Disconnect();
        Assert.Equal((0, false), (Talk.ChatMessages.Count, Talk.IsConnected.CurrentValue));
        shown.Clear();
        Talk.Connect(Group);
        Until(() => Talk.IsConnected.CurrentValue);
        said.Add("now");
        Talk.SendGroupMessage("now");
        Until(() => Lines.Any());
        for (var (page, isEnd) = ((string?)null, false); !isEnd;) (page, isEnd) = Run(Talk.GetMessageHistoryAsync(page));
        Assert.Equal(said, Lines);
        Assert.Equal(said.Order(), shown.Order());
    }

    [Fact]
    public void Talk_neither_waits_for_the_queue_nor_fills_it()
    {
        Listen();
        Backend.Faults.Add("CheatService/EarnCurrency", FaultEffect.Delay, value: 1000);
        Manager.Cheat.EarnCurrencyAsync(eItem.GOLD, 1, "", "");
        Say("hello");
        Assert.Equal(1, Manager.PendingCount);
        Settle();

        // Who is refused has read all there is; who was cut off hears of it and can ask again.
        Backend.Faults.Add(Send, FaultEffect.Status, value: (int)StatusCode.Unavailable);
        Assert.Equal(StatusCode.Unavailable, Assert.Throws<RpcException>(() => Say("anybody?")).StatusCode);
        Backend.Faults.Add(History, FaultEffect.Status, value: (int)StatusCode.Unavailable);
        Assert.Throws<RpcException>(() => Run(Talk.GetMessageHistoryAsync()));
        Backend.Faults.Add(History, FaultEffect.Refuse, value: (int)ChatErrorCode.ChatNotFoundRoom);
        Assert.Equal((null, true), Run(Talk.GetMessageHistoryAsync()));
        Assert.Equal((0, "hello"), (Manager.PendingCount, Assert.Single(Lines)));
    }

    [Fact]
    public void Old_talk_that_arrives_after_the_farewell_is_not_shown()
    {
        Listen();
        Say("hello");
        Backend.Faults.Add(History, FaultEffect.Delay, value: 100);
        var page = Talk.GetMessageHistoryAsync();
        Talk.Disconnect();
        Assert.Equal((null, true), Run(page));
        Assert.Empty(Talk.ChatMessages);
        Assert.Throws<ArgumentException>(() => Talk.Connect(""));
    }
}
