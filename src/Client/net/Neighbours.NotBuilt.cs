namespace Client;

// What the connection asks of others. Whoever builds one takes its line away.
public partial class MsgHandler
{
    [NotBuilt] public string openID = "";
    [NotBuilt] public string openKey = "";
}
