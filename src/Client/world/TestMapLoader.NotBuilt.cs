/*
 * Answers false to loading and to being loaded; clear does nothing.
 */
namespace Client;

public partial class TestMapLoader
{
    [NotBuilt] public bool loadmap(string path) => false;
    [NotBuilt] public bool isLoaded() => false;
    [NotBuilt] public void clear() { }
}
