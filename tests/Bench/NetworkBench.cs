/*
 * Measures the way of received bytes through the ring buffer, the decoder and the event handlers.
 * Setup connects a NetSystem to a local listener, registers a counting handler for each kind of
 * command and writes 100 commands into one stream. DecodeAndDispatch feeds that whole stream in
 * and lets the message manager hand the commands out; PlainCopy gives the least that moving the
 * bytes can cost. Both divide their time by Commands, so the results are per command.
 */
using System.Net;
using System.Net.Sockets;
using BenchmarkDotNet.Attributes;
using Client;
using Client.Tests;
using Engine;

/// <summary>What a busy scene sends: cut out of the stream, decoded and handed to handlers, beside a plain copy of the same bytes.</summary>
public class NetworkBench
{
    const int Commands = 100;

    readonly NetMessageBuffer ring = new(NetSystem.RingSize);
    readonly byte[] package = new byte[NetSystem.PackageSize];
    byte[] stream = [];
    byte[] copy = [];
    Runtime run = null!;
    TcpListener listener = null!;
    int handled;

    [GlobalSetup]
    public void Setup()
    {
        run = new Runtime(new RuntimeOptions());
        // Other measures of this process have played, and had handlers of their own.
        StaticState.Reset();
        // Has to be set before the states arrays below are made, as they take their length from
        // it.
        DataManager.MaxStateNum = 406;
        listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        NetSystem net = new SceneObject("Net").AddComponent<NetSystem>();
        MessageEventsMgr messages = MessageEventsMgr.getInstance();
        // Port 0 let the system choose a free port, which is read back here. No code accepts the
        // connection: the system completes the handshake from the listener's backlog.
        net.beginConnnect("127.0.0.1", ((IPEndPoint)listener.LocalEndpoint).Port, null, null);
        run.Until(net.IsConnected, realTime: true);

        var states = new byte[DataManager.MaxStateNum];
        states[45] = 1;
        (BaseRespond command, int times)[] mix =
        [
            (new rtNotifyUserMoveCmd(), 25), (new rtNpcMoveCmd(), 35), (new rtNpcHPMapScreenUserCmd(), 12), (new rtSkillStartCmd(), 8),
            (new stSetUserStateCmd(), 6), (new stAddBuffListCmd { buffList = [new(), new()] }, 4), (new stNpcDeathUserCmd(), 4), (new deleteNpcCmd(), 3),
            (new rtAddMapNpcMapScreenStateUserCmd { npcDataPos = { states = states } }, 2),
            (new rtAddUserAndPosMapScreenStateUserCmd { data = { name = "Somebody", guildname = "Harbour Guild", states = states } }, 1),
        ];
        var buffer = new BytesBuffer(1 << 16);
        foreach ((BaseRespond command, int times) in mix)
        {
            // The counts in the mix have to add up to Commands, since DecodeAndDispatch compares
            // the handled ones with it and the time is divided by it.
            messages.registerEvent(command.Cmd, command.Para, _ => handled++, command.GetType());
            for (int i = 0; i < times; i++)
            {
                // Of the moves of one avatar only the last is handled.
                if (command is rtNotifyUserMoveCmd walk) walk.tempId = (ulong)i;
                if (command is rtNpcMoveCmd step) step.tempId = (ulong)i;
                int start = buffer.position;
                // Holds the place of the length, which is known only after the fields are written.
                // It doesn't count its own four bytes: a command of 30 bytes in all gets 26.
                // Afterwards the position goes back to the end, or the next command would
                // overwrite this one.
                buffer.write(0);
                buffer.write(command.Cmd);
                buffer.write(command.Para);
                buffer.write(0u);
                command.Fields(Wire.Write(buffer));
                int end = buffer.position;
                buffer.movePosition(start);
                buffer.write(end - start - 4);
                buffer.movePosition(end);
            }
        }
        stream = buffer.bytes[..buffer.position];
        copy = new byte[stream.Length];
    }

    [GlobalCleanup]
    public void Cleanup()
    {
        run.Dispose();
        listener.Stop();
    }

    [Benchmark(OperationsPerInvoke = Commands)]
    public int DecodeAndDispatch()
    {
        handled = 0;
        NetSystem.onTestRecvSocketData(stream, ring, package);
        MessageEventsMgr.getInstance().Update();
        // A command that is lost or merged with another would make the measure look faster, so a
        // wrong count fails it instead.
        return handled == Commands ? handled : throw new InvalidOperationException($"{handled} handled");
    }

    [Benchmark(OperationsPerInvoke = Commands)]
    public byte[] PlainCopy()
    {
        stream.CopyTo(copy, 0);
        return copy;
    }
}
