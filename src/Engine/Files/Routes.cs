namespace Engine;

/// <summary>Leads addresses elsewhere: "host:port=host:port". Web requests and sockets look here first.</summary>
public static class Routes
{
    public static void Add(string route) { }
    public static (string Host, int Port) Find(string host, int port) => (host, port);
    public static Uri Find(Uri address) => address;
}
