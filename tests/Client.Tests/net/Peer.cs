using System.Net;
using System.Net.Sockets;

namespace Client.Tests;

/// <summary>A server that the test plays itself, step by step: nothing runs unless the test asks.</summary>
public sealed class Peer : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);

    public Peer() => listener.Start();

    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    public Link? TryAccept() => listener.Pending() ? new Link(Accepted(listener.AcceptSocket())) : null;

    // Small frames in a row would otherwise wait for an acknowledgement of the first.
    static Socket Accepted(Socket socket)
    {
        socket.NoDelay = true;
        return socket;
    }

    public void Dispose() => listener.Stop();

    public sealed class Link(Socket socket) : IDisposable
    {
        readonly List<byte> received = [];
        readonly BytesBuffer buffer = new(70000);

        public bool Closed { get; private set; }

        /// <summary>The next whole frame's body, or null.</summary>
        public byte[]? TryRead()
        {
            try
            {
                if (!Closed && socket.Poll(0, SelectMode.SelectRead))
                {
                    var chunk = new byte[65536];
                    int size = socket.Receive(chunk);
                    Closed = size == 0;
                    received.AddRange(chunk.AsSpan(0, size));
                }
            }
            catch (SocketException)
            {
                Closed = true;
            }
            if (received.Count < 4) return null;
            int length = BitConverter.ToInt32([.. received[..4]]);
            if (received.Count < 4 + length) return null;
            byte[] body = [.. received[4..(4 + length)]];
            received.RemoveRange(0, 4 + length);
            return body;
        }

        public void Send(BaseRespond command) => Send(Body(command));

        public void Send(byte[] body)
        {
            try
            {
                socket.Send(FramingTests.Frame(body));
            }
            catch (SocketException)
            {
                Closed = true;
            }
        }

        public void SendRaw(byte[] bytes) => socket.Send(bytes);

        public byte[] Body(BaseRespond command)
        {
            buffer.resetPosition();
            buffer.write(command.Cmd);
            buffer.write(command.Para);
            buffer.write(command.dwTime);
            command.Fields(Wire.Write(buffer));
            return buffer.bytes[..buffer.position];
        }

        /// <summary>Ends the connection at once; what was not yet delivered may be lost, as with a cut cable.</summary>
        public void Cut()
        {
            socket.LingerState = new LingerOption(true, 0);
            Dispose();
        }

        public void Dispose()
        {
            Closed = true;
            socket.Dispose();
        }
    }
}
