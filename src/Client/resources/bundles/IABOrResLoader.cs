namespace Client;

/// <summary>Brings an entry of the cache its bundle or resource, and tells the entry when that has ended.</summary>
public interface IABOrResLoader
{
    void beginLoad(string abnameIn, bool aysnc);
    /// <summary>Ends a load that is under way, before it returns.</summary>
    void changeToSync();
}
