using System.Buffers;
using System.Net;
using System.Text;

namespace Engine;

/// <summary>Takes the body of an answer as it arrives, on the main thread: length, blocks, completion.</summary>
public abstract class HttpReceiver
{
    /// <summary>The request it serves, whose status is known from the first call on.</summary>
    public HttpGet Request { get; internal set; } = null!;

    /// <summary>Comes only when the server names the length.</summary>
    public virtual void OnLength(long length) { }
    /// <summary>False ends the transfer. The data is valid during the call only.</summary>
    public virtual bool OnBlock(ReadOnlySpan<byte> data) => true;
    /// <summary>The whole body has arrived.</summary>
    public virtual void OnComplete() { }
}

/// <summary>A web request. Without a receiver the body gathers in <see cref="Bytes"/>.</summary>
public sealed class HttpGet : Request
{
    const int BlockSize = 64 << 10, BlocksAhead = 32;

    static readonly HttpClient Client = new(new SocketsHttpHandler { PooledConnectionLifetime = TimeSpan.FromMinutes(5) })
    {
        Timeout = System.Threading.Timeout.InfiniteTimeSpan,
    };

    sealed class Running : RuntimeModule
    {
        public readonly HashSet<HttpGet> All = [];
        protected internal override void OnEnd()
        {
            foreach (var get in All.ToArray()) get.stop.Cancel();
        }
    }

    readonly List<(string Name, string Value)> headers = [];
    readonly ArrayBufferWriter<byte> body = new();
    readonly CancellationTokenSource stop = new();
    bool sent;
    long length = -1;

    public HttpGet(string url, HttpReceiver? receiver = null)
    {
        Url = url;
        Receiver = receiver;
        SizeLimit = receiver == null ? 64 << 20 : 1 << 30;
        if (receiver != null) receiver.Request = this;
    }

    /// <summary>How many requests wait for their answer or its rest.</summary>
    public static int Pending => Runtime.Current.Module<Running>().All.Count;

    public string Url { get; }
    public HttpReceiver? Receiver { get; }
    /// <summary>0 until the head has arrived.</summary>
    public int Status { get; private set; }
    /// <summary>No answer, or not the whole one. An HTTP status is no network error.</summary>
    public bool NetworkError { get; private set; }
    /// <summary>A status of 400 or above; its body arrives like any other.</summary>
    public bool StatusError => Status >= 400;
    /// <summary>The whole answer is there.</summary>
    public bool Succeeded => Done && !NetworkError && Status == 200;
    public bool Aborted { get; private set; }
    /// <summary>Ended at <see cref="SizeLimit"/>: another try would bring the same.</summary>
    public bool TooLong { get; private set; }
    public long Received { get; private set; }
    /// <summary>By default an answer that gathers in memory may have 64 MB, and one with a receiver 1 GB.</summary>
    public long SizeLimit { get; set; }
    /// <summary>Seconds without any data; 0 waits for ever.</summary>
    public float Timeout { get; set; } = 30;
    /// <summary>0 to 1, negative until the length is known.</summary>
    public override float Progress => Done && Error == null ? 1 : length > 0 ? Math.Min((float)((double)Received / length), 1) : -1;
    public ReadOnlySpan<byte> Span => body.WrittenSpan;
    public byte[] Bytes => body.WrittenSpan.ToArray();
    public string Text => Encoding.UTF8.GetString(body.WrittenSpan).TrimStart('\uFEFF');

    public void SetHeader(string name, string value) => headers.Add((name, value));

    public HttpGet Send()
    {
        if (sent) throw new InvalidOperationException("A request is sent once.");
        sent = true;
        var main = Runtime.Current.MainThread;
        if (!Uri.TryCreate(Url, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https"))
        {
            main.Post(() => End("no web address"));
            return this;
        }
        var message = new HttpRequestMessage(HttpMethod.Get, Routes.Find(uri));
        foreach (var (name, value) in headers) message.Headers.TryAddWithoutValidation(name, value);
        Runtime.Current.Module<Running>().All.Add(this);
        _ = Task.Run(() => Transfer(message, main));
        return this;
    }

    /// <summary>Ends the transfer; no callback of the receiver comes after it.</summary>
    public void Abort()
    {
        if (Done) return;
        Aborted = true;
        stop.Cancel();
        End("aborted");
    }

    // Runs on pool threads. Everything that the caller sees changes in actions posted to the main thread, which come in order.
    async Task Transfer(HttpRequestMessage message, MainThread main)
    {
        // Keeps a fast server from filling the memory while the main thread is busy.
        var ahead = new SemaphoreSlim(BlocksAhead);
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(stop.Token);
        void Wait()
        {
            if (Timeout > 0) patience.CancelAfter(TimeSpan.FromSeconds(Timeout));
        }
        string? error = null;
        try
        {
            Wait();
            using var answer = await Client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, patience.Token).ConfigureAwait(false);
            var (status, known) = (answer.StatusCode, answer.Content.Headers.ContentLength);
            main.Post(() => TakeHead(status, known));
            using var stream = await answer.Content.ReadAsStreamAsync(patience.Token).ConfigureAwait(false);
            while (true)
            {
                patience.CancelAfter(System.Threading.Timeout.InfiniteTimeSpan);
                await ahead.WaitAsync(stop.Token).ConfigureAwait(false);
                Wait();
                var buffer = ArrayPool<byte>.Shared.Rent(BlockSize);
                var count = await stream.ReadAsync(buffer.AsMemory(0, BlockSize), patience.Token).ConfigureAwait(false);
                if (count == 0)
                {
                    ArrayPool<byte>.Shared.Return(buffer);
                    break;
                }
                main.Post(() =>
                {
                    TakeBlock(buffer.AsSpan(0, count));
                    ArrayPool<byte>.Shared.Return(buffer);
                    ahead.Release();
                });
            }
        }
        catch (OperationCanceledException)
        {
            error = stop.IsCancellationRequested ? "aborted" : $"no data for {Timeout} s";
        }
        catch (Exception e)
        {
            error = e.Message;
        }
        finally
        {
            message.Dispose();
        }
        main.Post(() => End(error));
    }

    void TakeHead(HttpStatusCode status, long? known)
    {
        if (Done) return;
        Status = (int)status;
        if (known is not { } total) return;
        if (total > SizeLimit)
        {
            TooLong = true;
            Fail($"{total} bytes are more than the {SizeLimit} allowed");
            return;
        }
        length = total;
        Tell(() => Receiver?.OnLength(total));
    }

    void TakeBlock(ReadOnlySpan<byte> data)
    {
        if (Done) return;
        Received += data.Length;
        if (Received > SizeLimit)
        {
            TooLong = true;
            Fail($"more than the {SizeLimit} bytes allowed");
            return;
        }
        if (Receiver == null)
        {
            body.Write(data);
            return;
        }
        try
        {
            if (!Receiver.OnBlock(data)) Fail("ended by the receiver");
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, $"receiver of {Url}");
            Fail(e.Message);
        }
    }

    void Tell(Action callback)
    {
        try
        {
            callback();
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, $"receiver of {Url}");
            Fail(e.Message);
        }
    }

    void Fail(string reason)
    {
        stop.Cancel();
        End(reason);
    }

    void End(string? error)
    {
        if (Done) return;
        if (error == null)
        {
            if (Receiver != null) Tell(Receiver.OnComplete);
            if (Done) return;
            if (StatusError) Error = $"HTTP status {Status}";
        }
        else
        {
            NetworkError = true;
            Error = error;
        }
        Done = true;
        if (Runtime.Exists) Runtime.Current.Module<Running>().All.Remove(this);
    }
}
