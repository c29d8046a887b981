using System.Net.WebSockets;
using System.Text;

namespace Client;

/// <summary>The line to the hall's own program. It is opened once; all that it tells arrives on the main thread.</summary>
sealed class HallSocket(Uri address)
{
    const int LongestText = 64 << 10;
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    readonly ClientWebSocket socket = new();
    readonly CancellationTokenSource over = new();
    Task sent = Task.CompletedTask;

    public bool IsOpen => socket.State == WebSocketState.Open;

    public required Action OnOpen { get; init; }
    public required Action<string> OnMessage { get; init; }
    public required Action<string> OnError { get; init; }
    public required Action<int, string> OnClose { get; init; }

    public async void Open()
    {
        try
        {
            using var limit = CancellationTokenSource.CreateLinkedTokenSource(over.Token);
            limit.CancelAfter(Patience);
            await Task.Run(() => socket.ConnectAsync(address, limit.Token));
            OnOpen();
            byte[] text = new byte[LongestText];
            for (int length = 0; ;)
            {
                var part = await socket.ReceiveAsync(text.AsMemory(length), over.Token);
                if (part.MessageType == WebSocketMessageType.Close) break;
                length += part.Count;
                if (!part.EndOfMessage && length == text.Length) throw new InvalidDataException("a message has no end");
                if (!part.EndOfMessage) continue;
                OnMessage(Encoding.UTF8.GetString(text, 0, length));
                length = 0;
            }
            OnClose((int)(socket.CloseStatus ?? WebSocketCloseStatus.Empty), socket.CloseStatusDescription ?? "");
            socket.Dispose();
        }
        catch (Exception e)
        {
            socket.Dispose();
            if (!over.IsCancellationRequested) OnError(e.Message);
        }
    }

    /// <summary>Texts go out one after another, however long the hall takes to read them.</summary>
    public void Send(string text) => sent = SendAfter(sent, text);

    // Goes on without the main thread: the last text is sent while the program ends.
    async Task SendAfter(Task before, string text)
    {
        await before.ConfigureAwait(false);
        try
        {
            await socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, true, over.Token).ConfigureAwait(false);
        }
        catch (Exception e) when (e is WebSocketException or InvalidOperationException or OperationCanceledException or IOException)
        {
            // The reader tells why the line has ended.
        }
    }

    /// <summary>Nothing is told from here on. A hall that reads has got everything when this returns.</summary>
    public async void Close()
    {
        try
        {
            var last = sent.IsCompleted && IsOpen ? socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, "", CancellationToken.None) : Task.CompletedTask;
            over.Cancel();
            await last.ConfigureAwait(false);
        }
        catch (Exception e) when (e is WebSocketException or InvalidOperationException or IOException)
        {
            // Closed from over there at the same moment.
        }
        socket.Dispose();
    }
}
