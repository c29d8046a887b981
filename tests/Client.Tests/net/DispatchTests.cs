/*
 * Checks how MessageEventsMgr turns bodies from the server into handler calls: order, failures,
 * pauses, the share of a frame, and what survives a lost connection; the last tests check requests
 * on their way out. Commands come in either through the socket, where a test has to wait with
 * Until, or through dispatchRawBytes, which queues them at once so that frames can be counted
 * exactly. Handlers write into seen, which is then compared as a whole. A body is command,
 * parameter, four bytes of time with the lowest first, then the fields.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>
/// Classes of one xUnit collection don't run in parallel, which matters here because they share
/// singletons and static fields.
/// </summary>
[Collection("Game")]
public class DispatchTests : ConnectionTest
{
    readonly List<string> seen = [];

    /// <summary>
    /// Waits for both ends: the client can count as connected before the server has accepted, and
    /// Link needs an accepted connection.
    /// </summary>
    Peer.Link Connect()
    {
        DataManager.getInstance().m_isSceneLoading = false;
        Net.beginConnnect("127.0.0.1", AppConst.port, null, null);
        Until(Net.IsConnected, "connect");
        Until(() => Server.HasLink, "accept");
        return Server.Link;
    }

    /// <summary>
    /// The time in the head serves as a serial number: [200, 1, 7, 0, 0, 0] is noted as "200/1:7".
    /// </summary>
    void Note(int cmd, int para) => Messages.registerEvent(cmd, para, respond => seen.Add($"{respond.Cmd}/{respond.Para}:{respond.dwTime}"), typeof(BaseRespond));

    [Fact]
    public void Bad_commands_cost_nobody_else()
    {
        Peer.Link link = Connect();
        // The first game of a process also looks for what isn't there without content.
        Complaints.Clear();
        Note(200, 1);
        Messages.registerEvent(200, 2, _ => throw new InvalidOperationException("broken handler"), typeof(BaseRespond));
        Messages.registerEvent(200, 3, _ => seen.Add("short"), typeof(stMainUserUpdateHPMP));
        Messages.registerEvent(200, 4, null, typeof(BaseRespond));
        // In turn: a head one byte short, a handler that throws, fields too short for their class,
        // a null handler, an unknown command and a good one. As order is kept, the good one also
        // tells that the others are done.
        byte[][] bodies = [[200, 1, 5, 0, 0], [200, 2, 0, 0, 0, 0], [200, 3, 0, 0, 0, 0, 1, 2], [200, 4, 0, 0, 0, 0], [99, 99, 0, 0, 0, 0], [200, 1, 7, 0, 0, 0]];
        foreach (byte[] body in bodies) link.Send(body);
        Until(() => seen.Count > 0, "the last command");
        Assert.Equal(["200/1:7"], seen);
        string[] texts = [.. Complaints.Where(line => line.Level == LogLevel.Error).Select(line => line.Text)];
        Assert.Equal("收到错误的协议,抛弃 5 0", texts[0]);
        Assert.StartsWith("队列消息200,2处理异常:", texts[1]);
        Assert.StartsWith("队列消息200,3处理异常:", texts[2]);
        // The number is 200 * 1000 + 4. The unknown 99/99 adds no error, hence four texts for five
        // bad bodies.
        Assert.Equal("没有这个定义的事件:200004", texts[3]);
        Assert.Equal(4, texts.Length);
    }

    [Fact]
    public void Listeners_follow_the_handler_in_order()
    {
        Peer.Link link = Connect();
        Note(200, 1);
        // A second registration for the same pair neither replaces the first nor joins it, so its
        // text must not turn up in seen.
        Messages.registerEvent(200, 1, _ => seen.Add("second registration"), typeof(BaseRespond));
        MessageEventsMgr.EventListener first = _ => seen.Add("a");
        MessageEventsMgr.EventListener second = null!;
        // Removes a listener while the command is being handed round. The first has already run
        // for this command and is missing from the next one.
        second = _ => { seen.Add("b"); Messages.removeEventListener(200, 1, first); };
        Messages.addEventListener(200, 1, first);
        Messages.addEventListener(200, 1, second);
        link.Send([200, 1, 0, 0, 0, 0]);
        link.Send([200, 1, 1, 0, 0, 0]);
        Until(() => seen.Count >= 5, "both commands");
        Assert.Equal(["200/1:0", "a", "b", "200/1:1", "b"], seen);
    }

    [Fact]
    public void A_paused_pump_keeps_the_order()
    {
        Peer.Link link = Connect();
        Note(200, 1);
        Messages.registerEvent(200, 2, _ => Messages.pauseProcessPacket = true, typeof(BaseRespond));
        link.Send([200, 2, 0, 0, 0, 0]);
        for (byte i = 0; i < 5; i++) link.Send([200, 1, i, 0, 0, 0]);
        Until(() => Messages.pauseProcessPacket, "the pause");
        // The short sleeps give the socket real time to deliver, so an empty list means that the
        // commands are held back and not merely late.
        for (int i = 0; i < 20; i++) { Steps(1); Thread.Sleep(1); }
        Assert.Empty(seen);
        Messages.pauseProcessPacket = false;
        // A single frame brings all five, so the pause has lost none.
        Steps(1);
        Assert.Equal(["200/1:0", "200/1:1", "200/1:2", "200/1:3", "200/1:4"], seen);
    }

    [Fact]
    public void A_flood_is_spread_over_frames_in_its_order()
    {
        Connect();
        Note(200, 1);
        // The counter goes where the time belongs, so a lost or swapped command shows in the final
        // comparison.
        for (int i = 0; i < 1000; i++) Messages.dispatchRawBytes([200, 1, .. BitConverter.GetBytes(i)], 6);
        Steps(1);
        Assert.InRange(seen.Count, 1, 300);
        // Frames that last long take less.
        Steps(2, 0.3f);
        // Two long frames have already passed, so only the third is measured.
        int before = seen.Count;
        Steps(1, 0.3f);
        Assert.InRange(seen.Count - before, 1, 100);
        Steps(10);
        Assert.Equal(Enumerable.Range(0, 1000).Select(i => $"200/1:{i}"), seen);
    }

    [Fact]
    public void Of_the_moves_of_one_avatar_that_wait_only_the_last_counts()
    {
        Connect();
        Note(200, 1);
        Messages.registerEvent<rtNotifyUserMoveCmd>(move => seen.Add($"{move.tempId} to {move.sx}"));
        // Makes up 30 bytes: head 6, id 8, two zeros, speed 2, x 4 and eight zeros.
        void Move(ulong id, float x, ushort speed = 220) => Messages.dispatchRawBytes(
            [6, 2, 0, 0, 0, 0, .. BitConverter.GetBytes(id), 0, 0, .. BitConverter.GetBytes(speed), .. BitConverter.GetBytes(x), .. new byte[8]], 30);
        Move(1, 10);
        Move(2, 20);
        Messages.dispatchRawBytes([200, 1, 0, 0, 0, 0], 6);
        // The server takes a move back.
        Move(1, 11, 0xFFFF);
        Move(1, 12);
        Steps(1);
        Move(1, 13);
        Steps(1);
        // The move to 10 gives way to later ones of avatar 1, which keep their own place behind
        // 200/1. The move to 11 stays because of its speed 0xFFFF, and 12 was handled before 13
        // came.
        Assert.Equal(["2 to 20", "200/1:0", "1 to 11", "1 to 12", "1 to 13"], seen);
    }

    [Fact]
    public void What_a_server_says_last_still_counts_for_a_few_keys()
    {
        Connect();
        Note(200, 1);
        Messages.registerEvent(200, 2, _ => { }, typeof(BaseRespond));
        byte[][] bodies = [[1, 4, .. new byte[55]], [200, 1, 0, 0, 0, 0], [1, 11, 0, 0, 0, 0]];
        foreach (byte[] body in bodies) Messages.dispatchRawBytes(body, body.Length);
        // No frame runs in between, so the commands are still waiting when the connection ends.
        // 200/1 is dropped, while beKicking shows that a waiting command of group 1 was still
        // handled.
        Messages.onConnectDisconnected();
        Assert.Empty(seen);
        Assert.True(Messages.beKicking);
    }

    [Fact]
    public void A_connection_hears_nothing_of_the_one_before()
    {
        Connect();
        Note(200, 1);
        // Still queued when the second Connect begins; if it were kept, "200/1:1" would come
        // first.
        Messages.dispatchRawBytes([200, 1, 1, 0, 0, 0], 6);
        Connect().Send([200, 1, 2, 0, 0, 0]);
        Until(() => seen.Count > 0, "the command of the new connection");
        Assert.Equal(["200/1:2"], seen);
    }

    [Fact]
    public void A_stream_out_of_step_is_closed_and_mended()
    {
        Login();
        Server.Got.Clear();
        // The first four bytes stand where the length belongs and read as 0xBFFFFFFF, which no
        // frame can have.
        Server.Link.SendRaw([255, 255, 255, 0xBF, 1, 2, 3]);
        // InMap can still be true from the first login, so a fresh 16/3 has to prove the
        // reconnect. That is why Got was cleared.
        Until(() => InMap && Server.Got.Contains("16/3"), "reconnect");
    }

    [Fact]
    public void Requests_carry_the_servers_time()
    {
        Peer.Link link = Connect();
        BaseRequest.serverStartTime = 1_000_000;
        BaseRequest.beginSynchroDateTime = GameTime.LocalNow.AddSeconds(-2.5);
        BaseRequest.forceSynchrunTimeStamp = true;
        var cast = new reqSkillStartCmd();
        Assert.True(cast.SendCmd());
        // Measured after the first request was stamped, so it is an upper bound for that one only;
        // of the second just the length is checked.
        double passed = (GameTime.LocalNow - BaseRequest.beginSynchroDateTime).TotalSeconds;
        Assert.True(cast.SendCmd());
        // The field is static and would put a time into the heads of later tests, some of which
        // expect zeros.
        BaseRequest.serverStartTime = 0;
        Until(() => Server.Got.Count == 2, "both requests");
        Assert.All(Server.Bodies, body => Assert.Equal(6 + 49, body.Length));
        // Whole seconds in the head, and the thousandths behind it.
        Assert.InRange(BitConverter.ToUInt32(Server.Bodies[0], 2) + BitConverter.ToUInt32(Server.Bodies[0], 6) / 1000.0, 1_000_002.5, 1_000_000 + passed);
        // The thousandths are cut off, not rounded: 345.6 gives 345.
        Assert.Equal(345u, BaseRequest.getServerMSeconds(12.3456));
    }

    [Fact]
    public void A_request_that_does_not_fit_leaves_no_trace()
    {
        Connect();
        Assert.ThrowsAny<Exception>(() => new rqChangeRoleNamePropertyUserCmd { roleName = new string('中', 12) }.SendCmd());
        Assert.True(new rqCountryInfo().SendCmd());
        Until(() => Server.Got.Count > 0, "the next request");
        // Exactly eight bytes: nothing of the failed name is left in front of or behind the next
        // request.
        Assert.Equal([14, 42, 0, 0, 0, 0, 1, 0], Server.Bodies[0]);
    }
}
