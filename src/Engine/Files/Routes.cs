/*
 * Keeps a table from "host:port" to another host and port, filled from the start arguments and by
 * later calls of Add. A lookup takes one step only: with a:1=b:1 and b:1=c:1, a:1 leads to b:1.
 */
namespace Engine;

/// <summary>Leads addresses elsewhere: the start option "--route host:port=host:port". Web requests and sockets look here first.</summary>
public static class Routes
{
    sealed class Table : RuntimeModule
    {
        public readonly Dictionary<string, (string Host, int Port)> Entries = new(StringComparer.OrdinalIgnoreCase);

        protected internal override void OnStart()
        {
            var arguments = Runtime.Options.Arguments;
            // Stops one short of the end because the route is the argument after the option; a
            // last "--route" alone is passed over.
            for (var i = 0; i + 1 < arguments.Length; i++)
                if (arguments[i] == "--route") Add(arguments[++i]);
        }

        public void Add(string route)
        {
            var ends = route.Split('=');
            if (ends.Length != 2 || !TryRead(ends[0], out var from) || !TryRead(ends[1], out var to))
                throw new FormatException($"A route reads host:port=host:port, not \"{route}\".");
            // A later route for the same address replaces the earlier one.
            Entries[$"{from.Host}:{from.Port}"] = to;
        }

        static bool TryRead(string end, out (string Host, int Port) address)
        {
            // The last colon parts host and port, so "[::1]:80" splits before 80.
            var colon = end.LastIndexOf(':');
            address = default;
            if (colon <= 0 || !int.TryParse(end.AsSpan(colon + 1), out var port) || port is <= 0 or > 65535) return false;
            address = (end[..colon].Trim(), port);
            return true;
        }
    }

    static Table Current => Runtime.Current.Module<Table>();

    public static void Add(string route) => Current.Add(route);

    /// <summary>The address itself when no route leads elsewhere.</summary>
    public static (string Host, int Port) Find(string host, int port) =>
        Current.Entries.Count > 0 && Current.Entries.TryGetValue($"{host}:{port}", out var to) ? to : (host, port);

    public static Uri Find(Uri address)
    {
        var (host, port) = Find(address.Host, address.Port);
        return host == address.Host && port == address.Port ? address : new UriBuilder(address) { Host = host, Port = port }.Uri;
    }
}
