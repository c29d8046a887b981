/*
 * Adds a query with "?" or "&", or cuts it off.
 */
namespace Client;

static class WebAddress
{
    public static string AddQuery(string address, string query) => address + (address.Contains('?') ? '&' : '?') + query;
    public static string WithoutQuery(string address) => address.Split('?')[0];
}
