using System.Text;

namespace Client;

/// <summary>
/// Requests to the game hall, which hold up nobody: all of it runs elsewhere and ends in time. Their addresses hold the login key, so they go
/// out encrypted, unless the hall is on this machine, and no log and no failure names more than the host.
/// </summary>
static class HallWeb
{
    const int LongestAnswer = 1 << 20;

    static readonly HttpClient client = new(new SocketsHttpHandler { AllowAutoRedirect = false })
    {
        Timeout = TimeSpan.FromSeconds(10), MaxResponseContentBufferSize = LongestAnswer,
    };

    /// <summary>The request is made over there too. Anything but an answer of status 200 to 299 is a failure.</summary>
    public static Task<string> Ask(Func<HttpRequestMessage> make) => Task.Run(async () =>
    {
        using var request = make();
        using var answer = await client.SendAsync(request);
        answer.EnsureSuccessStatusCode();
        return Encoding.UTF8.GetString(await answer.Content.ReadAsByteArrayAsync());
    });

    /// <summary>For the main thread.</summary>
    public static Uri Address(string text)
    {
        if (!Uri.TryCreate(text, UriKind.Absolute, out var address) || !(address.Scheme == Uri.UriSchemeHttps || address is { Scheme: "http", IsLoopback: true }))
            throw new FormatException("the hall has no secure address");
        return Routes.Find(address);
    }

    /// <summary>"name=value&amp;…" with each value encoded.</summary>
    public static string Query(params ReadOnlySpan<(string Name, object Value)> pairs)
    {
        var query = new StringBuilder();
        foreach (var (name, value) in pairs)
            query.Append(query.Length > 0 ? "&" : "").Append(name).Append('=').Append(Uri.EscapeDataString(FormattableString.Invariant($"{value}")));
        return query.ToString();
    }
}
