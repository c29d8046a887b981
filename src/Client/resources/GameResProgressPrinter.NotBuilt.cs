namespace Client;

public partial class GameResProgressPrinter
{
    [NotBuilt] public void init() { }
}
