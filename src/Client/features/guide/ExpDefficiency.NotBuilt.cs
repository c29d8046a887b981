/*
 * The methods are marked NotBuilt and do nothing when called.
 */
namespace Client;

public partial class ExpDefficiency
{
    [NotBuilt] public void Init(Transform trans) { }
    [NotBuilt] public void setText(string text) { }
    [NotBuilt] public void clear() { }
}
