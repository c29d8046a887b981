/*
 * Puts the game's network components on one node and plays the server they talk to in the same
 * process. Between frames Serve lets LoginServer take new connections and answer what has arrived,
 * while Pump makes MessageEventsMgr work off its queue in each frame. A login goes 1/6, answered
 * with the game port and a key, then 1/5, which must end in that key, then 16/3, answered with the
 * map. Tests call Login or connect by hand, then read Got and Bodies.
 */
using Engine;

namespace Client.Tests;

/// <summary>The connecting part of the game, with a server that answers between the frames.</summary>
public abstract class ConnectionTest : GameTest
{
    protected readonly LoginServer Server = new();
    protected readonly NetSystem Net;
    protected readonly GameNetProxy Proxy;
    protected readonly MessageEventsMgr Messages;

    protected ConnectionTest()
    {
        // The client dials fixed ports, but the listeners get theirs from the system, so both
        // addresses are mapped before anything connects.
        Routes.Add($"127.0.0.1:{AppConst.port}=127.0.0.1:{Server.Gateway.Port}");
        Routes.Add($"127.0.0.1:{LoginServer.GamePort}=127.0.0.1:{Server.Game.Port}");
        AppConst.packWithSDK = AppConst.singlePlayer = AppConst.iosVerfiying = false;
        AppConst.setUserId("ann&uid=bob");
        GameMain.ApplicationRunForeground = true;
        GameMain.isInBattleServer = false;
        MainPlayer.outLineLastMoveCmd = null;
        SceneObject node = AppConst.getGameManagerNode();
        node.AddComponent<GameMain>();
        Net = node.AddComponent<NetSystem>();
        Proxy = node.AddComponent<GameNetProxy>();
        node.AddComponent<ResDownloader>();
        node.AddComponent<Pump>();
        Messages = MessageEventsMgr.getInstance();
        GameStateMgr.getInstance().m_gameCurState = GameSceneState.STATE_LOGIN;
        Proxy.registerNetWork();
    }

    /// <summary>The game's loop with the network alone.</summary>
    sealed class Pump : Component
    {
        public override void OnFrame() => MessageEventsMgr.getInstance().Update();
    }

    /// <summary>
    /// The map alone would not do: currMapVo can be set while the connection is down or being
    /// mended.
    /// </summary>
    protected bool InMap => GameMain.getInstance().currMapVo != null && Net.IsConnected() && !Messages.isReConnecting();

    protected override void Serve(float seconds) => Server.Step();

    protected override string Situation =>
        $"state {Net.NetState}, {Messages.reConnectState}; the server got {string.Join(" ", Server.Got)}; {base.Situation}";

    protected void Login()
    {
        Messages.beginConnectToGateway();
        Until(() => InMap, "login");
    }

    public override void Dispose()
    {
        base.Dispose();
        Server.Dispose();
    }
}

/// <summary>Gateway and game server in their shortest form.</summary>
public sealed class LoginServer : IDisposable
{
    public const int GamePort = 20410;
    const uint Key = 4711;

    public readonly Peer Gateway = new(), Game = new();
    /// <summary>
    /// Has one "cmd/para" entry per body, at the same index as in Bodies until a test clears just
    /// one of the lists.
    /// </summary>
    public readonly List<string> Got = [];
    public readonly List<byte[]> Bodies = [];
    readonly List<Peer.Link> links = [];

    /// <summary>So many sends from now the connection breaks instead; below 0 never.</summary>
    public int CutIn = -1;
    public bool Refuses;
    public uint MapTempId = 0x40064000;

    public bool HasLink => links.Count > 0;
    /// <summary>
    /// The newest connection; it throws while there is none, so wait for HasLink first.
    /// </summary>
    public Peer.Link Link => links[^1];

    public void Step()
    {
        foreach (Peer peer in new[] { Gateway, Game })
        {
            if (peer.TryAccept() is not { } link) continue;
            if (Refuses) link.Cut();
            else links.Add(link);
        }
        // Walks over a copy, because closed links are removed on the way. A closed link goes only
        // after its buffered frames have been read.
        foreach (Peer.Link link in links.ToArray())
        {
            while (link.TryRead() is { } body) Answer(link, body);
            if (link.Closed) links.Remove(link);
        }
    }

    void Answer(Peer.Link link, byte[] body)
    {
        Got.Add($"{body[0]}/{body[1]}");
        Bodies.Add(body);
        switch (Got[^1])
        {
            case "1/6":
                Send(link, new stServerReturnLoginSuccCmd { domain = "127.0.0.1", wdPort = GamePort, myUserID = 9, secretKey = Key });
                break;
            case "1/5":
                // The key is the last four bytes of the request. The exception leaves through Step
                // and so ends the test.
                if (BitConverter.ToUInt32(body, body.Length - 4) != Key) throw new InvalidOperationException("wrong key");
                var roles = new stUserInfoCmd { size = 1, directEnter = 1 };
                // The id is 2^60 + 1, which a double can't hold: the final 1 would be lost.
                roles.charInfo[0] = new SelectUserInfo { id = 1ul << 60 | 1, name = "Ann", type = 1, level = 3 };
                Send(link, roles);
                break;
            case "16/3":
                Send(link, new ReconnectPasswdLoginCmdRspd { secretKey = Key, account = "ann" });
                // The id sits behind the six bytes of head: command, parameter and four bytes of
                // time.
                Send(link, new stStartOfInitDataDataUserCmd { tempID = BitConverter.ToUInt64(body, 6) });
                Send(link, new stSceneMapInitUserCmd { mapVo = new MapVo { mapTempId = MapTempId, mapFileName = "town/harbour_town" } });
                Send(link, new stEndOfInitDataDataUserCmd());
                break;
        }
    }

    void Send(Peer.Link link, BaseRespond command)
    {
        // With CutIn at 1 the first send passes and the second cuts. Later answers to that link
        // are then skipped, as it is closed.
        if (CutIn-- == 0) link.Cut();
        else if (!link.Closed) link.Send(command);
    }

    /// <summary>
    /// The listeners stay open, so the client can connect again.
    /// </summary>
    public void Cut()
    {
        foreach (Peer.Link link in links) link.Cut();
        links.Clear();
    }

    public void Dispose()
    {
        Cut();
        Gateway.Dispose();
        Game.Dispose();
    }
}
