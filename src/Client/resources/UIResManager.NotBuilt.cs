/*
 * A singleton made on first use, with a fixed count text.
 */
namespace Client;

public partial class UIResManager
{
    static UIResManager? instance;

    public static UIResManager getInstance() => instance ??= new UIResManager();
    [NotBuilt] public string getDictCount() => "0/0";
}
