namespace Engine;

/// <summary>Takes the body of an answer as it arrives, on the main thread: length, blocks, completion.</summary>
public abstract class HttpReceiver
{
    /// <summary>Comes only when the server names the length.</summary>
    public virtual void OnLength(long length) { }
    /// <summary>False ends the transfer. The data is valid during the call only.</summary>
    public virtual bool OnBlock(ReadOnlySpan<byte> data) => true;
    public virtual void OnComplete() { }
}

public sealed class HttpGet(string url, HttpReceiver? receiver = null) : Request
{
    public string Url => url;
    public HttpReceiver? Receiver => receiver;
    /// <summary>0 until the head has arrived.</summary>
    public int Status { get; private set; }
    /// <summary>No, or no whole, answer. An HTTP status is not a network error.</summary>
    public bool NetworkError { get; private set; }
    /// <summary>A status of 400 or above.</summary>
    public bool StatusError => Status >= 400;
    public long Received { get; private set; }
    public long SizeLimit { get; set; } = 1L << 30;
    /// <summary>Seconds without any data; 0 waits for ever.</summary>
    public float Timeout { get; set; } = 30;
    /// <summary>The body, when no receiver was given.</summary>
    public byte[] Bytes => [];
    public string Text => "";

    public void SetHeader(string name, string value) { }
    public string? ResponseHeader(string name) => null;
    public HttpGet Send() => this;
    public void Abort() { }
}
