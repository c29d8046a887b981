/*
 * Holds one web request's address, file name, error flags and try count, with 5 tries as the
 * starting limit.
 */
namespace Client;

public partial class MyKernaWebRequest
{
    [NotBuilt] public HttpGet? www;
    public string url = "";
    public string urlfilename = "";
    public bool errorThrowOut;
    public bool timeoutThrow;
    public int maxTryCount = 5;
    public bool isAbort;
    public uint tryCount;

    [NotBuilt] public void Dispose() { }
}
